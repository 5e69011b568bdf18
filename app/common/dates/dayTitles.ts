import {
  APIDateTimeFormat,
  type DateValue,
  getFormattedDate,
  getTimeStamp,
  MomentFormat,
} from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';

/** How the calendar's days are written in titles, and with a time. */
export const TITLE_DATE_FORMAT = MomentFormat;
export const FULL_DATE_FORMAT = APIDateTimeFormat;

export const isToday = (date: DateValue) => dayjs(date).isSame(dayjs(), 'day');
export const isYesterday = (date: DateValue) => dayjs(date).isSame(dayjs().subtract(1, 'day'), 'day');

/** Today and yesterday go by their names, unless a format is asked for. */
export const formatDate = (date: DateValue, format?: string) =>
  format ? getFormattedDate(date, format) : getTimeStamp(date);

/** The title of what is planned for these days. */
export const formatMenuAddTitle = (dates: readonly DateValue[], fallback = '') => {
  if (dates.length > 1) return `${dates.length} days`;
  return dates.length ? formatDate(dates[0]) : fallback;
};

/** The name of what is made for these days: the day, or the first and the last. */
export const formatDateTitle = (dates: readonly DateValue[], format: string) =>
  [...new Set([dates.at(0), dates.at(-1)])]
    .filter((date) => date !== undefined)
    .map((date) => getFormattedDate(date, format))
    .join(' – ');

/** When an appointment begins that is made at this time: at the next full hour, and on the same day. */
export const formatDefaultDateForAppointment = (date: DateValue) => {
  const hour = dayjs(date).startOf('hour');
  const next = hour.add(1, 'hour');
  return getFormattedDate(next.isSame(hour, 'day') ? next : hour, FULL_DATE_FORMAT);
};
