import { createSelector } from '@reduxjs/toolkit';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { enumerateDaysBetweenDates } from '@/common/dates/timeHelpers';
import { getProgramsAndPlansFromState, getUserProgramsFromState } from '@/common/programs/selectors';
import { DurationType } from '@/common/programs/types';
import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';
import type { PlannedDay } from '@/feature/training/programs/phases/types';

export const selectWorkoutDef = (state: RootState, id: number) => state.workoutDef.data[id];
export const selectWorkoutDefError = (id: number) => (state: RootState) => state.workoutDef.error[id];
/** Tells whether a request for this workout template is pending. */
export const isInProgress = (state: RootState, id: number) => (state.workoutDef.progress[id] ?? 0) > 0;

const none: PlannedDay[] = [];

/** Returns the days on which a workout is scheduled for the selected user. */
export const getPlannedDays = (state: RootState, workoutID: number) => {
  const planned = state.scheduledWorkouts.planned[workoutID];
  return planned?.userID === User.id(state) ? planned.dailyWorkouts : none;
};

/** Returns how many of the days are today or later. */
export const countUpcoming = (days: readonly PlannedDay[]) => {
  const today = getAPIFormattedDate();
  return days.filter(({ date }) => date >= today).length;
};

/**
 * Returns the scheduled days, and which of them the user can't remove. For clients, these are the days from a program.
 * If the business doesn't allow it, they also can't remove days that another user has scheduled.
 */
export const getScheduledDates = createSelector(
  [
    getPlannedDays,
    (state: RootState) => User.isTrainer(state),
    (state: RootState) => User.allowClientDeleteScheduled(state),
    (state: RootState) => User.id(state),
  ],
  (days, isTrainer, mayDelete, userID) => {
    const isFixed = ({ fromProgram, createdBy }: PlannedDay) =>
      !isTrainer && (fromProgram || (!mayDelete && createdBy !== undefined && createdBy.id !== userID));
    const datesOf = (some: PlannedDay[]) => some.map(({ date }) => date);
    return {
      enabledDates: datesOf(days.filter((day) => !isFixed(day))),
      disabledDates: datesOf(days.filter(isFixed)),
    };
  },
);

/** Finds a training plan in all programs of the user. */
export const findPlanByPlanID = (state: RootState, planID: number | null) => {
  const { tpsByUserID, tpsbyUserProgramID } = getProgramsAndPlansFromState(state, User.id(state));
  const lists = [...Object.values(tpsByUserID), ...Object.values(tpsbyUserProgramID)];
  return lists.flatMap(({ data = [] }) => data).find(({ id }) => id === planID);
};

const noDays: string[] = [];
/** Returns the days of a plan. Empty if the plan has no end. */
export const getPlanDays = createSelector(
  [
    (state: RootState, planID: number | null) => findPlanByPlanID(state, planID)?.startDate,
    (state: RootState, planID: number | null) => findPlanByPlanID(state, planID)?.endDate,
  ],
  (start, end) => (start && end ? enumerateDaysBetweenDates(start, end) : noDays),
);

/** Tells whether workouts can be scheduled only on the days of their plan. On-demand programs allow any day. */
export const isBoundToPlan = (state: RootState, userProgramID: number | null) => {
  const { data = [] } = getUserProgramsFromState(state, User.id(state));
  const program = userProgramID ? data.find((one) => one.userProgramID === userProgramID) : undefined;
  return program?.durationType !== DurationType.OnDemand;
};
