import * as Group from '@/common/group/selectors';
import { findRecent } from '@/core/requests/recent';
import type { RootState } from '@/core/store/state';
import { getDailyItemHabitByID } from '@/feature/progress/habits/actions';
import { type HabitDailyItem, type HabitMonths, PLAN_STATUS, type PlanStatus } from '@/feature/progress/habits/types';
import type { EntrySource } from '@/ui/loading/useEntry';

const { CURRENT, PAST, UPCOMING } = PLAN_STATUS;

export const getIsHabitsEnabled = (state: RootState) => Group.settings(state)?.addons?.habits?.enabled === true;

export const getCustomHabitState = ({ habit }: RootState) => habit.customHabit;

export const getHabitDailyItem = ({ habit }: RootState, dailyItemID: number | string) => habit.data[dailyItemID];
export const habitDayEntries: EntrySource<HabitDailyItem> = {
  entry: getHabitDailyItem,
  error: ({ habit }, id) => habit.error[id],
  inProgress: ({ habit }) => habit.previewHabit.inProgress,
  read: (id, userID) => getDailyItemHabitByID(userID, id),
};
export const getHabitPlansByStatus = ({ habit }: RootState, status: PlanStatus) => habit.plans[status];

const noMonths: HabitMonths = {};
export const getHabitMonths = ({ habit }: RootState, key: string) => findRecent(habit.calendar.recent, key) ?? noMonths;
export const getHabitCalendarInProgressState = ({ habit }: RootState) => habit.calendar.inProgressByDate;

/** Finds a habit in the loaded days and lists. */
export const selectCurrentHabitByID = ({ habit: { data, plans } }: RootState, habitId: number) =>
  [
    ...Object.values(data).map((item) => item?.habit),
    ...[CURRENT, UPCOMING, PAST].flatMap((status) => plans[status].habits),
  ].find((habit) => habit?.id === habitId);
