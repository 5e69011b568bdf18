import {
  APIDateTimeFormat,
  APIFormat,
  type DateValue,
  DisplayDateTimeFormat,
  getDateMoment,
  MomentFormat,
} from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';

export const dateFormat = MomentFormat;
export const UiTimestampAmPm = DisplayDateTimeFormat;

/** The weekdays as a habit's schedule names them. */
export const DAY = {
  MONDAY: 'monday',
  TUESDAY: 'tuesday',
  WEDNESDAY: 'wednesday',
  THURSDAY: 'thursday',
  FRIDAY: 'friday',
  SATURDAY: 'saturday',
  SUNDAY: 'sunday',
} as const;
export const DIFF_UNITS = { SECONDS: 'second', MINUTES: 'minute', HOURS: 'hour', DAYS: 'day' } as const;

// A duration in seconds. The functions that `part` creates return one part of it, such as the minutes, or `empty` if
// the duration is missing or 0.

type Duration = number | null | undefined;
const part =
  (read: (seconds: number) => number) =>
  <Empty = number>(duration: Duration, empty = 0 as Empty) =>
    duration ? read(Math.floor(duration)) : empty;

export const getHours = part((seconds) => Math.floor(seconds / 3600));
export const getMinutesRemain = part((seconds) => Math.floor((seconds % 3600) / 60));
export const getSeconds = part((seconds) => seconds % 60);
export const getHoursFromSeconds = (seconds: number) => getHours(seconds);
export const getMinutesFromSeconds = (seconds: number) => getMinutesRemain(seconds);

const twoDigits = (value: number) => String(value).padStart(2, '0');
const split = (duration: Duration) =>
  [getHours(duration), getMinutesRemain(duration), getSeconds(duration)] as [number, number, number];
/** The parts of a duration that aren't 0, each with its unit. */
const spell = (duration: Duration, units: [string, string, string]) => {
  const parts = split(duration).flatMap((value, i) => (value ? [`${value}${units[i]}`] : []));
  return parts.length ? parts : [`0${units[2]}`];
};

/** Formats a duration as "5:30" or, from one hour on, as "1:05:30". */
export const formatHoursMinutesSecondsTime = (duration: Duration) => {
  const [hours, minutes, seconds] = split(duration);
  return `${hours ? `${hours}:${twoDigits(minutes)}` : minutes}:${twoDigits(seconds)}`;
};
/** "05:30", "1:05:30". Always two digits for the minutes, so that a running clock doesn't change its width. */
export const formatClockTime = (duration: Duration) => formatHoursMinutesSecondsTime(duration).padStart(5, '0');
/** "5:30" or, if `long`, "5 min 30 sec". */
export const formatTime = (duration: Duration, long = false) =>
  long ? spell(duration, [' hr', ' min', ' sec']).join(' ') : formatHoursMinutesSecondsTime(duration);
/** Formats a duration as "5m 30s". */
export const formatShortTime = (duration: Duration) => spell(duration, ['h', 'm', 's']).join(' ');
/** Formats a duration as "5 min" if one unit is enough, and as "5m 30s" otherwise. */
export const formatMediumOrShortTime = (duration: Duration) =>
  spell(duration, [' hr', ' min', ' sec']).length === 1 ? formatTime(duration, true) : formatShortTime(duration);

/** The current time in milliseconds. */
export const getTimeStamp = () => Date.now();
export const getCurrentDate = () => dayjs().format(APIFormat);
export const formattedDate = (date: DateValue, utc?: boolean) => getDateMoment(date, utc).format(dateFormat);
export const formateBirthDateAPI = (date: DateValue) => dayjs(date).format(APIFormat);
/** Formats a date as date pickers store it: only the day in the mode 'date', otherwise also the local time. */
export const formatDateForPicker = (date: DateValue, mode: string) =>
  dayjs(date).format(mode === 'date' ? APIFormat : APIDateTimeFormat);

/** How long ago a UTC time was, in whole units. */
export const diffUtcToNow = (time: DateValue, unit: (typeof DIFF_UNITS)[keyof typeof DIFF_UNITS]) =>
  dayjs().diff(dayjs.utc(time), unit);
/**
 * The number of days from the first date to the second. Rounded, since a day on which the clocks change lasts 23 or 25 hours.
 */
export const daysBetween = (first: DateValue, second: DateValue) =>
  Math.round(dayjs(second).startOf('day').diff(dayjs(first).startOf('day'), 'day', true));
/** All days from `start` to `end`, both included. */
export const enumerateDaysBetweenDates = (start: DateValue, end: DateValue) => {
  const first = dayjs(start).startOf('day');
  const count = Math.max(0, daysBetween(start, end) + 1);
  return Array.from({ length: count }, (_, i) => first.add(i, 'day').format(APIFormat));
};
/** Compares two dates or times as texts, for `sort`. On phones `localeCompare` takes twenty times as long. */
export const compareTimes = (one: string, other: string) => (one < other ? -1 : Number(one > other));

const ago = (count: number, one: string, many: string) => (count === 1 ? `1 ${one} ago` : `${count} ${many} ago`);
/**
 * How long ago a time was: "20 min ago", "1 hour ago", "Yesterday". Earlier times are shown as a date or, with `daysAgo`, as a
 * number of days.
 */
export const formatDateTime = (date?: DateValue | null, utc = false, daysAgo = false, format = MomentFormat) => {
  if (!date) return 'Not yet';
  const now = dayjs();
  const moment = getDateMoment(date, utc);
  const days = daysBetween(moment, now);
  if (days === 0) {
    const minutes = now.diff(moment, 'minute');
    if (minutes >= 60) return ago(Math.floor(minutes / 60), 'hour', 'hours');
    return minutes > 0 ? ago(minutes, 'min', 'min') : 'Just now';
  }
  if (days === 1) return 'Yesterday';
  if (days === -1) return 'Tomorrow';
  return daysAgo && days > 0 ? `${days} days ago` : moment.format(format);
};

declare module '@/core/store/state' {
  interface Services {
    DateHelper: { getTimeStamp: typeof getTimeStamp };
  }
}
