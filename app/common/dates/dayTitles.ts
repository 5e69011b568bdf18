import { APIFormat, type DateValue, getFormattedDate, getTimeStamp, MomentFormat } from '@/common/dates/dateHelpers';

/** How the calendar's days are written: as keys, and in titles. */
export const DATE_FORMAT = APIFormat;
export const TITLE_DATE_FORMAT = MomentFormat;

/** Today and yesterday go by their names, unless a format is asked for. */
export const formatDate = (date: DateValue, format?: string) =>
  format ? getFormattedDate(date, format) : getTimeStamp(date);

/** The title of what is planned for these days. */
export const formatMenuAddTitle = (dates: readonly DateValue[], fallback = '') => {
  if (dates.length > 1) return `${dates.length} days`;
  return dates.length ? formatDate(dates[0]) : fallback;
};
