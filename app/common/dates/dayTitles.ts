import {
  APIDateTimeFormat,
  type DateValue,
  getFormattedDate,
  getTimeStamp,
  MomentFormat,
} from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';

/** The format of a day in a title of the calendar. */
export const TITLE_DATE_FORMAT = MomentFormat;
/** The calendar's format for a date with its time. */
export const FULL_DATE_FORMAT = APIDateTimeFormat;

export const isToday = (date: DateValue) => dayjs(date).isSame(dayjs(), 'day');
export const isYesterday = (date: DateValue) => dayjs(date).isSame(dayjs().subtract(1, 'day'), 'day');

/** Returns "Today", "Yesterday" or the date. With a `format`, always returns the date. */
export const formatDate = (date: DateValue, format?: string) =>
  format ? getFormattedDate(date, format) : getTimeStamp(date);

/** The title for adding something on the selected days: the day or, for several, their number. */
export const formatMenuAddTitle = (dates: readonly DateValue[], fallback = '') => {
  if (dates.length > 1) return `${dates.length} days`;
  return dates.length ? formatDate(dates[0]) : fallback;
};

/** The title for an item that covers several days: the first and the last day. A single day is only named once. */
export const formatDateTitle = (dates: readonly DateValue[], format: string) =>
  [...new Set([dates.at(0), dates.at(-1)])]
    .filter((date) => date !== undefined)
    .map((date) => getFormattedDate(date, format))
    .join(' – ');

/** The default start of a new appointment: the next full hour, but on the same day. */
export const formatDefaultDateForAppointment = (date: DateValue) => {
  const hour = dayjs(date).startOf('hour');
  const next = hour.add(1, 'hour');
  return getFormattedDate(next.isSame(hour, 'day') ? next : hour, FULL_DATE_FORMAT);
};
