import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import type { CalendarRange } from '@/feature/calendar/types';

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

/** Every load fetches the whole range, so its growth ends a year before and a year after the weeks that it opens on. */
export const isRangeWithinYear = (startDate: string, endDate: string) => {
  const opening = getDateRange();
  return (
    startDate >= getAPIFormattedDate(dayjs(opening.startDate).subtract(1, 'year')) &&
    endDate <= getAPIFormattedDate(dayjs(opening.endDate).add(1, 'year'))
  );
};

export const getEarlierDate = (date: string) => getAPIFormattedDate(dayjs(date).subtract(STEP, 'week'));
export const getLaterDate = (date: string) => getAPIFormattedDate(dayjs(date).add(STEP, 'week'));
