import { APIFormat } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { system } from '@/platform/system/system';

/*
 * Functions for the period that a nutrition graph shows at once: whole weeks from Monday to Sunday, or a month on an
 * iPad.
 */

type Day = ReturnType<typeof dayjs>;

const isMonthly = () => system.isIOS && system.isTablet;
const mondayOf = (day: Day) => day.subtract((day.day() + 6) % 7, 'day');
const toWindow = (first: Day, last: Day) => ({ startDate: first.format(APIFormat), endDate: last.format(APIFormat) });
const monthOf = (day: Day) => toWindow(day.startOf('month'), day.endOf('month'));
const weeksFrom = (monday: Day, weeks: number) => toWindow(monday, monday.add(weeks * 7 - 1, 'day'));

export const getCurrentStartEnd = (weeks = 2) => {
  const today = dayjs();
  return isMonthly() ? monthOf(today) : weeksFrom(mondayOf(today).subtract((weeks - 1) * 7, 'day'), weeks);
};

/** The period after the one that contains the date. */
export const getNextStartEnd = (date: string, weeks = 2) => {
  const day = dayjs(date);
  return isMonthly() ? monthOf(day.add(1, 'month')) : weeksFrom(mondayOf(day).add(7, 'day'), weeks);
};

export const getPastStartEnd = (date: string, weeks = 2) => {
  const day = dayjs(date);
  return isMonthly() ? monthOf(day.subtract(1, 'month')) : weeksFrom(mondayOf(day).subtract(weeks * 7, 'day'), weeks);
};

/** The number of days in the graph that begins on this date. */
export const countDays = (startDate: string, weeks = 2) => (isMonthly() ? dayjs(startDate).daysInMonth() : weeks * 7);

/**
 * The period of a graph over this many months, including the current one. A fraction of a month is counted in weeks: 0.5 is two
 * weeks.
 */
export const getStartEndDateByNumberOfMonth = (date: string, months: number) => {
  const day = dayjs(date);
  if (months < 1) return toWindow(day.subtract(months * 4, 'week'), day);
  return toWindow(day.subtract(months - 1, 'month').startOf('month'), day.endOf('month'));
};

/** The first day for which a graph over this many months requests data. */
export const monthsAgo = (months: number) => dayjs().subtract(months, 'month').format(APIFormat);
