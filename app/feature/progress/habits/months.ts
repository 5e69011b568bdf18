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

const getMark = ({ date, status }: HabitDailyItem): HabitMark => {
  if (status === STATUS.TRACKED) return 'tracked';
  return date < getCurrentDate() ? 'missed' : 'scheduled';
};

/** A month without days has an empty list: it has been loaded all the same. */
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
