import { APIDateTimeFormat, type DateValue } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import type { DateRange } from '@/feature/schedule/classes/types';

/** The initial number of days that the class search covers in the classic look. */
export const CLASSIC_DAYS = 7;
/** The initial number of days that the class search covers in the redesigned look. */
export const REDESIGNED_DAYS = 1;

/** Returns the start of the first day and the end of the last day, in local time. */
export const getRange = (day: DateValue, days = 1): DateRange => ({
  startDate: dayjs(day).startOf('day').format(APIDateTimeFormat),
  endDate: dayjs(day)
    .add(days - 1, 'day')
    .endOf('day')
    .format(APIDateTimeFormat),
});

/** Returns the range between two days that the user has selected. */
export const getRangeBetween = (first: DateValue, last: DateValue): DateRange => ({
  startDate: getRange(first).startDate,
  endDate: getRange(last).endDate,
});

/** Returns the range unchanged, or a new one that starts today if it begins in the past. */
export const renewRange = (range: DateRange, today: DateValue = new Date(), days = CLASSIC_DAYS) => {
  const renewed = getRange(today, days);
  return range.startDate < renewed.startDate ? renewed : range;
};
