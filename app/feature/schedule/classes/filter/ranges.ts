import { APIDateTimeFormat, type DateValue } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import type { DateRange } from '@/feature/schedule/classes/types';

/** The classic finder begins with a week, the redesigned one with a day. */
export const CLASSIC_DAYS = 7;
export const REDESIGNED_DAYS = 1;

/** From the first moment of the day to the last one of the last day, in local time. */
export const getRange = (day: DateValue, days = 1): DateRange => ({
  startDate: dayjs(day).startOf('day').format(APIDateTimeFormat),
  endDate: dayjs(day)
    .add(days - 1, 'day')
    .endOf('day')
    .format(APIDateTimeFormat),
});

/** A range of days that the user has chosen. */
export const getRangeBetween = (first: DateValue, last: DateValue): DateRange => ({
  startDate: getRange(first).startDate,
  endDate: getRange(last).endDate,
});

/** The range to go on with: one that begins before today is of no use any more. */
export const renewRange = (range: DateRange, today: DateValue = new Date(), days = CLASSIC_DAYS) => {
  const renewed = getRange(today, days);
  return range.startDate < renewed.startDate ? renewed : range;
};
