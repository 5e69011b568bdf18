import type { DateValue } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import type { HabitDailyItem, HabitDays, HabitMonths } from '@/feature/progress/habits/types';

type Range = Pick<HabitDays, 'startDate' | 'endDate'>;

/** Whose habit it is, and which. Stretches of the same habit share their days. */
export const habitKey = ({
  userID,
  customTypeID,
  type,
  name,
}: Pick<HabitDays, 'userID' | 'customTypeID' | 'type' | 'name'>) => [userID, type, customTypeID ?? name].join('/');

/** What a month's days are kept under: "2025-03". */
export const monthOf = (date: DateValue) => dayjs(date).format('YYYY-MM');

/** Every month that the range touches. */
export const generateMonthsFromStartEnd = ({ startDate, endDate }: Range) => {
  const first = dayjs(startDate).startOf('month');
  const count = dayjs(endDate).startOf('month').diff(first, 'month') + 1;
  return Array.from({ length: count }, (_, index) => monthOf(first.add(index, 'month')));
};

/** A month without days has an empty list: it has been loaded all the same. */
export const splitItemsIntoKeys = (range: Range, habitsDailyItems: HabitDailyItem[]): HabitMonths =>
  Object.fromEntries(
    generateMonthsFromStartEnd(range).map((month) => [
      month,
      habitsDailyItems.filter(({ date }) => monthOf(date) === month).map(({ date, status }) => ({ date, status })),
    ]),
  );

export const setMonthsInProgress = (range: Range, inProgress: boolean) =>
  Object.fromEntries(generateMonthsFromStartEnd(range).map((month) => [month, inProgress]));
