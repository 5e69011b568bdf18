import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { daysBetween } from '@/common/dates/timeHelpers';
import type { CalendarRange } from '@/feature/schedule/calendar/types';

/** By how many weeks the range grows when the user reaches its start or end. */
const STEP = 4;

/** Returns the initial range: three whole weeks, from Monday to Sunday, with the current week in the middle. */
export const getDateRange = (): CalendarRange => {
  const monday = dayjs().subtract((dayjs().day() + 6) % 7, 'day');
  return {
    startDate: getAPIFormattedDate(monday.subtract(1, 'week')),
    endDate: getAPIFormattedDate(monday.add(13, 'day')),
  };
};

/** Limits the range to one year, because every request loads the whole range. */
export const isRangeWithinYear = (startDate: string, endDate: string) =>
  endDate <= getAPIFormattedDate(dayjs(startDate).add(1, 'year'));

/** Moves a stored range forward if time has passed, so that it ends at least as late as the initial range. */
export const moveRangeOn = ({ startDate, endDate }: CalendarRange): CalendarRange => {
  const days = Math.max(0, daysBetween(endDate, getDateRange().endDate));
  const move = (date: string) => getAPIFormattedDate(dayjs(date).add(days, 'day'));
  return { startDate: move(startDate), endDate: move(endDate) };
};

export const getEarlierDate = (date: string) => getAPIFormattedDate(dayjs(date).subtract(STEP, 'week'));
export const getLaterDate = (date: string) => getAPIFormattedDate(dayjs(date).add(STEP, 'week'));
