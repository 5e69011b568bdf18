/*
 * Turns a habit's weekdays and its length in weeks into display texts, and builds the choices from
 * 1 to 52 weeks.
 */
import { DAY } from '@/common/dates/timeHelpers';
import { strings } from '@/core/strings/strings';
import type { DayOfWeek } from '@/feature/progress/habits/types';

export const DAY_OF_WEEKS: readonly DayOfWeek[] = Object.values(DAY);

export const getDurationWithUnit = (weeks = 3) => strings.habit.practice.weeks(weeks);

/** The durations that a habit can have. */
export const WEEKS = Array.from({ length: 52 }, (_, index) => ({
  value: index + 1,
  label: getDurationWithUnit(index + 1),
}));

const WEEKEND: readonly DayOfWeek[] = [DAY.SATURDAY, DAY.SUNDAY];

export const dayTitle = (day: DayOfWeek) => day.charAt(0).toUpperCase() + day.slice(1);

/** Returns texts like "Everyday", "Weekdays" and "M, W, F". */
export const displayDays = (days: readonly DayOfWeek[] = []) => {
  const { everyday, weekdays, weekends } = strings.habit.practice;
  // Filtering the whole week, not `days`, removes duplicates and fixes the order, so the counts
  // below compare distinct days.
  const chosen = DAY_OF_WEEKS.filter((day) => days.includes(day));
  const free = chosen.filter((day) => WEEKEND.includes(day)).length;
  if (chosen.length === 1) return dayTitle(chosen[0]);
  if (chosen.length === 7) return everyday;
  if (chosen.length === 5 && free === 0) return weekdays;
  if (chosen.length === 2 && free === 2) return weekends;
  // Tuesday and Saturday reach this line and give "T, S". No days give an empty text.
  return chosen.map((day) => dayTitle(day).charAt(0)).join(', ');
};
