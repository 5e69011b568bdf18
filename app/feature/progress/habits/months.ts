import type { DateValue } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { getCurrentDate } from '@/common/dates/timeHelpers';
import {
  type HabitDailyItem,
  type HabitDays,
  type HabitMark,
  type HabitMonths,
  STATUS,
} from '@/feature/progress/habits/types';

type Range = Pick<HabitDays, 'startDate' | 'endDate'>;

/** Returns the key of a client's habit. If the same habit was scheduled several times, all its days have the same key. */
export const habitKey = ({
  userID,
  customTypeID,
  type,
  name,
}: Pick<HabitDays, 'userID' | 'customTypeID' | 'type' | 'name'>) => [userID, type, customTypeID ?? name].join('/');

/** Returns the key of a month, such as "2025-03". */
export const monthOf = (date: DateValue) => dayjs(date).format('YYYY-MM');

/** Returns the keys of all months in the range. */
export const generateMonthsFromStartEnd = ({ startDate, endDate }: Range) => {
  const first = dayjs(startDate).startOf('month');
  const count = dayjs(endDate).startOf('month').diff(first, 'month') + 1;
  return Array.from({ length: count }, (_, index) => monthOf(first.add(index, 'month')));
};

export const getMark = ({ date, status }: HabitDailyItem): HabitMark => {
  if (status === STATUS.TRACKED) return 'tracked';
  return date < getCurrentDate() ? 'missed' : 'scheduled';
};

/** Groups days by month. A month without days gets an empty list, which marks it as loaded. */
export const splitItemsIntoKeys = (range: Range, habitsDailyItems: HabitDailyItem[]): HabitMonths =>
  Object.fromEntries(
    generateMonthsFromStartEnd(range).map((month) => [
      month,
      habitsDailyItems
        .filter(({ date }) => monthOf(date) === month)
        .map((item) => ({ date: item.date, mark: getMark(item) })),
    ]),
  );

export const setMonthsInProgress = (range: Range, inProgress: boolean) =>
  Object.fromEntries(generateMonthsFromStartEnd(range).map((month) => [month, inProgress]));
