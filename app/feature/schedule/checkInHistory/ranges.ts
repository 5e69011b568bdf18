import {
  APIDateTimeFormat,
  APIFormat,
  convertToUtc,
  DisplayCheckInHistoryFormat,
  DisplayDayMonthFormat,
  getDateMoment,
  MomentFormat,
} from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';

/** The first and last day, in the format "YYYY-MM-DD". */
export type CheckInRange = { startDate: string; endDate: string };

const daysBefore = (today: string, count: number) => dayjs(today).subtract(count, 'day').format(APIFormat);

/** Returns the last two weeks. */
export const getDefaultRange = (today: string): CheckInRange => ({ startDate: daysBefore(today, 13), endDate: today });
/** Returns the earliest day for which the server has check-ins. */
export const getFirstDay = (today: string) => daysBefore(today, 89);

/** Returns the start of the first day and the end of the last day, in local time. */
export const getBounds = ({ startDate, endDate }: CheckInRange) => {
  return {
    startDate: dayjs(startDate).startOf('day').format(APIDateTimeFormat),
    endDate: dayjs(endDate).endOf('day').format(APIDateTimeFormat),
  };
};
export const getBoundsInUtc = (range: CheckInRange) => {
  const { startDate, endDate } = getBounds(range);
  return [convertToUtc(startDate), convertToUtc(endDate)] as const;
};

/** Returns a title such as "5 JAN - 18 JAN", or "JANUARY 05 - JANUARY 18" in the redesigned look. */
export const buildRangeTitle = ({ startDate, endDate }: CheckInRange, isRedesigned: boolean) =>
  [startDate, endDate]
    .map((day) => dayjs(day).format(isRedesigned ? 'MMMM DD' : DisplayDayMonthFormat))
    .join(' - ')
    .toUpperCase();

export const formatDate = (utc: string) => getDateMoment(utc, true).format(MomentFormat);
export const formatTime = (utc: string) => getDateMoment(utc, true).format(DisplayCheckInHistoryFormat);
