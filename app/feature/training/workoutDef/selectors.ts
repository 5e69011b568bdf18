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
/** Is anything under way for the definition? */
export const isInProgress = (state: RootState, id: number) => (state.workoutDef.progress[id] ?? 0) > 0;

const none: PlannedDay[] = [];

/** The days that a definition is planned for, of the user in view. */
export const getPlannedDays = (state: RootState, workoutID: number) => {
  const { planned } = state.scheduledWorkouts;
  return planned?.workoutID === workoutID && planned.userID === User.id(state) ? planned.dailyWorkouts : none;
};

/** How many of the days are still to come, today among them. */
export const countUpcoming = (days: readonly PlannedDay[]) => {
  const today = getAPIFormattedDate();
  return days.filter(({ date }) => date >= today).length;
};

/** Days that clients can't take back themselves: a program has planned them, or somebody else where that counts. */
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

/** The training plan, in whichever of the user's programs it stands. */
export const findPlanByPlanID = (state: RootState, planID: number | null) => {
  const { tpsByUserID, tpsbyUserProgramID } = getProgramsAndPlansFromState(state, User.id(state));
  const lists = [...Object.values(tpsByUserID), ...Object.values(tpsbyUserProgramID)];
  return lists.flatMap(({ data = [] }) => data).find(({ id }) => id === planID);
};

const noDays: string[] = [];
/** The days of a plan. One that goes on without end has none. */
export const getPlanDays = createSelector(
  [
    (state: RootState, planID: number | null) => findPlanByPlanID(state, planID)?.startDate,
    (state: RootState, planID: number | null) => findPlanByPlanID(state, planID)?.endDate,
  ],
  (start, end) => (start && end ? enumerateDaysBetweenDates(start, end) : noDays),
);

/** Workouts of a program on demand can be planned for any day, all others for the days of their plan. */
export const isBoundToPlan = (state: RootState, userProgramID: number | null) => {
  const { data = [] } = getUserProgramsFromState(state, User.id(state));
  const program = userProgramID ? data.find((one) => one.userProgramID === userProgramID) : undefined;
  return program?.durationType !== DurationType.OnDemand;
};
