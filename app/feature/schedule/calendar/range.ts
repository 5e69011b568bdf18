import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { daysBetween } from '@/common/dates/timeHelpers';
import type { CalendarRange } from '@/feature/schedule/calendar/types';

/** Weeks by which the range grows at an edge. */
const STEP = 4;

/** The calendar opens on three whole weeks, from Monday to Sunday, with today in the one in the middle. */
export const getDateRange = (): CalendarRange => {
  const monday = dayjs().subtract((dayjs().day() + 6) % 7, 'day');
  return {
    startDate: getAPIFormattedDate(monday.subtract(1, 'week')),
    endDate: getAPIFormattedDate(monday.add(13, 'day')),
  };
};

/** Every load fetches the whole range, so it stops growing when it spans a year. */
export const isRangeWithinYear = (startDate: string, endDate: string) =>
  endDate <= getAPIFormattedDate(dayjs(startDate).add(1, 'year'));

/** As days pass, a range moves on with them: it reaches at least as far ahead as the one that the calendar opens on. */
export const moveRangeOn = ({ startDate, endDate }: CalendarRange): CalendarRange => {
  const days = Math.max(0, daysBetween(endDate, getDateRange().endDate));
  const move = (date: string) => getAPIFormattedDate(dayjs(date).add(days, 'day'));
  return { startDate: move(startDate), endDate: move(endDate) };
};

export const getEarlierDate = (date: string) => getAPIFormattedDate(dayjs(date).subtract(STEP, 'week'));
export const getLaterDate = (date: string) => getAPIFormattedDate(dayjs(date).add(STEP, 'week'));
