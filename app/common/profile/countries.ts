/**
 * Supplies the choices for the country and province fields of a profile. Each list is kept as one
 * string joined with "|" and is split again on every call, so a caller gets an array of its own
 * and can change it freely. The pieces run over several source lines, and each piece but the last
 * must end with "|": without it two names would merge, for example into "AzerbaijanBahamas". A
 * country's name is also its key, so `getProvinces` finds provinces only for the exact spelling
 * used here.
 */
const countries =
  'Afghanistan|Albania|Algeria|Andorra|Angola|Antigua & Barbuda|Argentina|Armenia|Australia|Austria|Azerbaijan|' +
  'Bahamas|Bahrain|Bangladesh|Barbados|Belarus|Belgium|Belize|Benin|Bhutan|Bolivia|Bosnia & Herzegovina|Botswana|' +
  'Brazil|Brunei|Bulgaria|Burkina Faso|Burundi|Cambodia|Cameroon|Canada|Cape Verde|Central African Republic|Chad|' +
  "Chile|China|Colombia|Comoros|Congo - Brazzaville|Congo - Kinshasa|Costa Rica|Côte d'Ivoire|Croatia|Cuba|Cyprus|" +
  'Czechia|Denmark|Djibouti|Dominica|Dominican Republic|Ecuador|Egypt|El Salvador|Equatorial Guinea|Eritrea|Estonia|' +
  'Eswatini|Ethiopia|Fiji|Finland|France|Gabon|Gambia|Georgia|Germany|Ghana|Greece|Grenada|Guatemala|Guinea|' +
  'Guinea-Bissau|Guyana|Haiti|Honduras|Hong Kong|Hungary|Iceland|India|Indonesia|Iran|Iraq|Ireland|Israel|Italy|' +
  'Jamaica|Japan|Jordan|Kazakhstan|Kenya|Kiribati|Kuwait|Kyrgyzstan|Laos|Latvia|Lebanon|Lesotho|Liberia|Libya|' +
  'Liechtenstein|Lithuania|Luxembourg|Macao|Madagascar|Malawi|Malaysia|Maldives|Mali|Malta|Marshall Islands|' +
  'Mauritania|Mauritius|Mexico|Micronesia|Moldova|Monaco|Mongolia|Montenegro|Morocco|Mozambique|Myanmar (Burma)|' +
  'Namibia|Nauru|Nepal|Netherlands|New Zealand|Nicaragua|Niger|Nigeria|North Korea|North Macedonia|Norway|Oman|' +
  'Pakistan|Palau|Palestinian Territories|Panama|Papua New Guinea|Paraguay|Peru|Philippines|Poland|Portugal|' +
  'Puerto Rico|Qatar|Romania|Russia|Rwanda|Samoa|San Marino|São Tomé & Príncipe|Saudi Arabia|Senegal|Serbia|' +
  'Seychelles|Sierra Leone|Singapore|Slovakia|Slovenia|Solomon Islands|Somalia|South Africa|South Korea|South Sudan|' +
  'Spain|Sri Lanka|St. Kitts & Nevis|St. Lucia|St. Vincent & Grenadines|Sudan|Suriname|Sweden|Switzerland|Syria|' +
  'Taiwan|Tajikistan|Tanzania|Thailand|Timor-Leste|Togo|Tonga|Trinidad & Tobago|Tunisia|Türkiye|Turkmenistan|Tuvalu|' +
  'Uganda|Ukraine|United Arab Emirates|United Kingdom|United States|Uruguay|Uzbekistan|Vanuatu|Vatican City|' +
  'Venezuela|Vietnam|Yemen|Zambia|Zimbabwe';

/**
 * The keys must be spelled as in `countries`, otherwise the lookup misses and the province list
 * stays empty. `Partial` makes a lookup possibly `undefined` for the compiler, which is why
 * `getProvinces` has to handle a country without an entry. "United Kingdom", for instance, gives
 * four provinces and "France" gives none.
 */
const provinces: Partial<Record<string, string>> = {
  Australia:
    'Australian Capital Territory|New South Wales|Northern Territory|Queensland|South Australia|Tasmania|Victoria|' +
    'Western Australia',
  Canada:
    'Alberta|British Columbia|Manitoba|New Brunswick|Newfoundland and Labrador|Northwest Territories|Nova Scotia|' +
    'Nunavut|Ontario|Prince Edward Island|Quebec|Saskatchewan|Yukon',
  'United Kingdom': 'England|Northern Ireland|Scotland|Wales',
  'United States':
    'Alabama|Alaska|Arizona|Arkansas|California|Colorado|Connecticut|Delaware|District of Columbia|Florida|Georgia|' +
    'Hawaii|Idaho|Illinois|Indiana|Iowa|Kansas|Kentucky|Louisiana|Maine|Maryland|Massachusetts|Michigan|Minnesota|' +
    'Mississippi|Missouri|Montana|Nebraska|Nevada|New Hampshire|New Jersey|New Mexico|New York|North Carolina|' +
    'North Dakota|Ohio|Oklahoma|Oregon|Pennsylvania|Rhode Island|South Carolina|South Dakota|Tennessee|Texas|Utah|' +
    'Vermont|Virginia|Washington|West Virginia|Wisconsin|Wyoming',
};

/**
 * Nothing is sorted here, so the order of the string is the order of the result, and a new name
 * has to be inserted at its place. A "|" at the end would add an empty name.
 */
export const getCountries = () => countries.split('|');

/**
 * Returns a country's provinces. The list is empty if the country's addresses have no province, or if users type it
 * themselves.
 */
export const getProvinces = (country = '') => provinces[country]?.split('|') ?? [];
