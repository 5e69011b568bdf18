import type { Dayjs } from 'dayjs';
import { dayjs } from '@/common/dates/dayjs';

export type DateValue = string | number | Date | Dayjs;

/** The server's format for dates. */
export const APIFormat = 'YYYY-MM-DD';
/** The server's format for times. */
export const APITimeFormat = 'HH:mm:ss';
/** The server's format for dates with a time. */
export const APIDateTimeFormat = `${APIFormat} ${APITimeFormat}`;

/**
 * The formats in which users see dates. Some begin with the weekday: "Tue, 5 Mar 2024". Those for dates near today
 * leave out the year: "5 Mar".
 */
export const MomentFormat = 'D MMM YYYY';
export const dateFormatRedesign = `ddd, ${MomentFormat}`;
export const DisplayTimeFormat = 'h:mm A';
export const DisplayDateTimeFormat = `${MomentFormat}, ${DisplayTimeFormat}`;
export const DisplayDateTimeFormatReimagine = `${dateFormatRedesign}, ${DisplayTimeFormat}`;
export const DisplayMonthYearFormat = 'MMM YYYY';
export const DisplayMonthFormatShort = 'MMM';
export const DisplayMealTimeFormat = DisplayTimeFormat;
export const DisplayDayMonthFormat = 'D MMM';
export const DisplayDateTimeFormatForClassFilters = DisplayDayMonthFormat;
export const DisplayDateDateFormat = `ddd, ${DisplayDayMonthFormat}`;
export const DisplayCheckInHistoryFormat = DisplayTimeFormat;
export const DisplayDateForGroceryList = MomentFormat;
export const USDateFormat = 'MM/DD/YYYY';

export const DATE_NAME = { TODAY: 'Today', TOMORROW: 'Tomorrow' } as const;

/*
 * If `utc` is true, the given time is in UTC, like the date-times from the server. The functions of this file convert
 * it to local time first.
 */

/**
 * Returns the date as a Day.js object, to compare it or calculate with it. Without a date, returns the current time.
 */
export const getDateMoment = (date?: DateValue, utc = false) => (utc ? dayjs.utc(date).local() : dayjs(date));

export const getAPIFormattedDate = (date?: DateValue, utc?: boolean) => getDateMoment(date, utc).format(APIFormat);
export const getAPIFormattedDateTime = (date?: DateValue, utc?: boolean) =>
  getDateMoment(date, utc).format(APIDateTimeFormat);
/** Converts a local time to UTC, in the server's format. */
export const convertToUtc = (date: DateValue) => dayjs(date).utc().format(APIDateTimeFormat);

export const getFormattedDate = (date: DateValue, format = MomentFormat) => dayjs(date).format(format);
export const getFormattedDateOnly = (date: DateValue) => dayjs(date).format(MomentFormat);
export const getFormatTimeOnly = (date: DateValue, utc?: boolean, format = DisplayTimeFormat) =>
  getDateMoment(date, utc).format(format);
export const getFormatDateTime = (date: DateValue, utc?: boolean) =>
  getDateMoment(date, utc).format(DisplayDateTimeFormat);
/**
 * Formats a date as "5 Mar". Adds the year if it isn't the current one: otherwise the same day of two years would look
 * the same.
 */
export const getFormattedDayMonth = (date: DateValue, utc?: boolean) => {
  const day = getDateMoment(date, utc);
  return day.format(day.isSame(dayjs(), 'year') ? DisplayDayMonthFormat : MomentFormat);
};
/** "Today", "Yesterday", or the date. */
export const getTimeStamp = (date: DateValue, utc?: boolean) => {
  const day = getDateMoment(date, utc);
  if (day.isSame(dayjs(), 'day')) return DATE_NAME.TODAY;
  return day.isSame(dayjs().subtract(1, 'day'), 'day') ? 'Yesterday' : day.format(MomentFormat);
};

declare module '@/core/store/state' {
  interface Services {
    Shared: { util: { datetime: typeof import('@/common/dates/dateHelpers') } };
  }
}
