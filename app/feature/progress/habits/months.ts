import type { DateValue } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import type { HabitDailyItem, HabitDays } from '@/feature/progress/habits/types';

type Range = Pick<HabitDays, 'startDate' | 'endDate'>;

/** What a month's days are kept under: "2025-03". */
export const monthOf = (date: DateValue) => dayjs(date).format('YYYY-MM');

/** Every month that the range touches. */
export const generateMonthsFromStartEnd = ({ startDate, endDate }: Range) => {
  const first = dayjs(startDate).startOf('month');
  const count = dayjs(endDate).startOf('month').diff(first, 'month') + 1;
  return Array.from({ length: count }, (_, index) => monthOf(first.add(index, 'month')));
};

/** A month without days has an empty list: it has been loaded all the same. */
export const splitItemsIntoKeys = (range: Range, habitsDailyItems: HabitDailyItem[]) =>
  Object.fromEntries(
    generateMonthsFromStartEnd(range).map((month) => [
      month,
      habitsDailyItems.filter(({ date }) => monthOf(date) === month),
    ]),
  );

export const setMonthsInProgress = (range: Range, inProgress: boolean) =>
  Object.fromEntries(generateMonthsFromStartEnd(range).map((month) => [month, inProgress]));
