import type { Dayjs } from 'dayjs';
import { dayjs } from '@/common/dates/dayjs';

export type DateValue = string | number | Date | Dayjs;

/** How the server writes days and times. */
export const APIFormat = 'YYYY-MM-DD';
export const APITimeFormat = 'HH:mm:ss';
export const APIDateTimeFormat = `${APIFormat} ${APITimeFormat}`;

/** How users read them: a day is "5 Mar 2024" or, where its weekday helps, "Tue, 5 Mar 2024". Days near by go without the year. */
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
 * Below, `utc` says that a time is written in UTC, as the server's date-times are. It is turned into local time first.
 */

/** A date to compare and reckon with; now when none is given. */
export const getDateMoment = (date?: DateValue, utc = false) => (utc ? dayjs.utc(date).local() : dayjs(date));

export const getAPIFormattedDate = (date?: DateValue, utc?: boolean) => getDateMoment(date, utc).format(APIFormat);
export const getAPIFormattedDateTime = (date?: DateValue, utc?: boolean) =>
  getDateMoment(date, utc).format(APIDateTimeFormat);
/** A local time, as the server wants it. */
export const convertToUtc = (date: DateValue) => dayjs(date).utc().format(APIDateTimeFormat);

export const getFormattedDate = (date: DateValue, format = MomentFormat) => dayjs(date).format(format);
export const getFormattedDateOnly = (date: DateValue) => dayjs(date).format(MomentFormat);
export const getFormatTimeOnly = (date: DateValue, utc?: boolean, format = DisplayTimeFormat) =>
  getDateMoment(date, utc).format(format);
export const getFormatDateTime = (date: DateValue, utc?: boolean) =>
  getDateMoment(date, utc).format(DisplayDateTimeFormat);
/** Two dates with the same text are the same day, so days of other years name theirs. */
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
