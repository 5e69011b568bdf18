import type { Dayjs } from 'dayjs';
import { dayjs } from '@/common/dates/dayjs';

export type DateValue = string | number | Date | Dayjs;

/** The formats in which the server sends and expects dates and times. */
export const APIFormat = 'YYYY-MM-DD';
export const APITimeFormat = 'HH:mm:ss';
export const APIDateTimeFormat = `${APIFormat} ${APITimeFormat}`;

/**
 * The formats that users see: a day is "5 Mar 2024" or, where the weekday helps, "Tue, 5 Mar 2024". Formats for dates near
 * today leave out the year.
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
 * In the functions below, `utc` means that the given time is in UTC, as the server sends its date-times. The function converts
 * it to local time first.
 */

/** The date as a Day.js object, to compare it or calculate with it. Without a date it is now. */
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
/** "5 Mar", with the year if it isn't this one: otherwise the same day of two years would look the same. */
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
