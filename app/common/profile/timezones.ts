/** `offset` is the zone's standard offset, without summer time. Never change an `id`: profiles store it. */
type Timezone = { id: number; name: string; offset: string };

/**
 * Each line holds an id, an offset and a name with single spaces between them. Names therefore
 * keep their underscores: a space inside a name would cut it off when the line is split. Lines
 * must not be indented, since `trim` only cleans the two ends of the whole string; an indented
 * line would start with an empty field, and its id would become 0. The code doesn't sort, so a new
 * zone belongs at the place of its offset, with an unused id, even if the ids then no longer
 * ascend. Zero is written "00:00" without a sign, because `getTimezoneLabel` compares with exactly
 * that text.
 */
const zones = `
1 -11:00 Pacific/Pago_Pago
2 -10:00 Pacific/Honolulu
3 -09:00 America/Anchorage
4 -08:00 America/Los_Angeles
5 -08:00 America/Vancouver
6 -08:00 America/Tijuana
7 -07:00 America/Denver
8 -07:00 America/Phoenix
9 -07:00 America/Edmonton
10 -07:00 America/Boise
11 -06:00 America/Chicago
12 -06:00 America/Mexico_City
13 -06:00 America/Winnipeg
14 -06:00 America/Regina
15 -06:00 America/Costa_Rica
16 -06:00 America/Guatemala
17 -05:00 America/New_York
18 -05:00 America/Detroit
19 -05:00 America/Toronto
20 -05:00 America/Bogota
21 -05:00 America/Lima
22 -05:00 America/Panama
23 -05:00 America/Jamaica
24 -05:00 America/Cancun
25 -04:00 America/Halifax
26 -04:00 America/Puerto_Rico
27 -04:00 America/Caracas
28 -04:00 America/La_Paz
29 -04:00 America/Santiago
30 -03:30 America/St_Johns
31 -03:00 America/Sao_Paulo
32 -03:00 America/Argentina/Buenos_Aires
33 -03:00 America/Montevideo
34 -03:00 America/Bahia
35 -02:00 America/Noronha
36 -01:00 Atlantic/Azores
37 -01:00 Atlantic/Cape_Verde
38 00:00 Atlantic/Reykjavik
39 00:00 Europe/London
40 00:00 Europe/Dublin
41 00:00 Europe/Lisbon
42 00:00 Africa/Accra
43 +01:00 Africa/Casablanca
44 +01:00 Europe/Berlin
45 +01:00 Europe/Paris
46 +01:00 Europe/Madrid
47 +01:00 Europe/Rome
48 +01:00 Europe/Amsterdam
49 +01:00 Europe/Brussels
50 +01:00 Europe/Vienna
51 +01:00 Europe/Zurich
52 +01:00 Europe/Copenhagen
53 +01:00 Europe/Oslo
54 +01:00 Europe/Stockholm
55 +01:00 Europe/Prague
56 +01:00 Europe/Warsaw
57 +01:00 Europe/Budapest
58 +01:00 Europe/Belgrade
59 +01:00 Africa/Lagos
60 +01:00 Africa/Algiers
61 +02:00 Europe/Athens
62 +02:00 Europe/Bucharest
63 +02:00 Europe/Sofia
64 +02:00 Europe/Helsinki
65 +02:00 Europe/Riga
66 +02:00 Europe/Vilnius
67 +02:00 Europe/Tallinn
68 +02:00 Europe/Kyiv
69 +02:00 Africa/Cairo
70 +02:00 Africa/Johannesburg
71 +02:00 Asia/Jerusalem
72 +02:00 Asia/Beirut
73 +03:00 Europe/Istanbul
74 +03:00 Europe/Moscow
75 +03:00 Asia/Riyadh
76 +03:00 Asia/Kuwait
77 +03:00 Asia/Baghdad
78 +03:00 Africa/Nairobi
79 +03:30 Asia/Tehran
80 +04:00 Asia/Dubai
81 +04:00 Asia/Baku
82 +04:00 Asia/Tbilisi
83 +04:00 Asia/Yerevan
84 +04:30 Asia/Kabul
85 +05:00 Asia/Karachi
86 +05:00 Asia/Tashkent
87 +05:00 Asia/Almaty
88 +05:30 Asia/Kolkata
89 +05:30 Asia/Colombo
90 +05:45 Asia/Kathmandu
91 +06:00 Asia/Dhaka
92 +06:30 Asia/Yangon
93 +07:00 Asia/Bangkok
94 +07:00 Asia/Jakarta
95 +07:00 Asia/Ho_Chi_Minh
96 +08:00 Asia/Singapore
97 +08:00 Asia/Kuala_Lumpur
98 +08:00 Asia/Manila
99 +08:00 Asia/Hong_Kong
100 +08:00 Asia/Shanghai
101 +08:00 Asia/Taipei
102 +08:00 Australia/Perth
103 +09:00 Asia/Tokyo
104 +09:00 Asia/Seoul
105 +09:30 Australia/Darwin
106 +09:30 Australia/Adelaide
107 +10:00 Australia/Brisbane
108 +10:00 Australia/Sydney
109 +10:00 Australia/Melbourne
110 +10:00 Australia/Hobart
111 +10:00 Pacific/Guam
112 +10:00 Pacific/Port_Moresby
113 +11:00 Pacific/Noumea
114 +12:00 Pacific/Auckland
115 +12:00 Pacific/Fiji
116 +13:00 Pacific/Tongatapu
117 +13:00 Pacific/Apia`;

/** The time zones from west to east. They are stored as one string, which is only parsed when a profile is edited. */
export const getTimezoneList = (): Timezone[] =>
  zones
    .trim()
    .split('\n')
    .map((line) => {
      // The fields are taken by position, and the offset comes before the name, unlike in the
      // type. "17 -05:00 America/New_York" gives "17", "-05:00" and "America/New_York".
      const [id, offset, name] = line.split(' ');
      // The id becomes a number because it is the value of the choice in the picker. The offset
      // stays text, as it is only shown, and the name keeps its underscores until the label is
      // made.
      return { id: Number(id), name, offset };
    });

/** The name of a time zone in a list, such as "(UTC-05:00) America/New York". */
export const getTimezoneLabel = ({ name, offset }: Timezone) =>
  `(UTC${offset === '00:00' ? '' : offset}) ${name.replaceAll('_', ' ')}`;
