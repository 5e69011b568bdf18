import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import {
  defDataRemoved,
  fetchDefDataSuccess,
  getWorkoutDef,
  removeDailyWorkoutList,
  scheduledWorkoutsLoading,
  showActivityIndicator,
  storeDailyWorkoutList,
  storeWorkoutDefError,
} from '@/feature/training/workoutDef/actions';
import type { ScheduledWorkoutsState, WorkoutDefState } from '@/feature/training/workoutDef/types';

const noDefinitions: WorkoutDefState = { data: {}, dataIds: [], error: {}, progress: {} };

export const workoutDefReducer = createReducer(noDefinitions, (on) => {
  // Store `planId`, the plan from which the workout was opened, before the response arrives, because the response may
  // get lost.
  on.addCase(getWorkoutDef, ({ data }, { payload: { id, planId } }) => {
    if (data[id]) data[id].planId = planId;
  });
  on.addCase(fetchDefDataSuccess, (state, { payload: { data, id, planId } }) => {
    state.data[id] = { workoutData: data.workoutDef, planId };
    state.dataIds = [...state.dataIds.filter((other) => other !== id), id];
    delete state.error[id];
  });
  on.addCase(storeWorkoutDefError, (state, { payload: { error, id } }) => {
    state.error[id] = error;
  });
  on.addCase(defDataRemoved, (state, { payload: { id } }) => {
    delete state.data[id];
    state.dataIds = state.dataIds.filter((other) => other !== id);
  });
  on.addCase(showActivityIndicator, (state, { payload: { inProgress, id } }) => {
    // Don't count below 0. A sign-out resets the counter, but requests from before it can still end afterwards.
    state.progress[id] = Math.max(0, (state.progress[id] ?? 0) + (inProgress ? 1 : -1));
  });
});

const noDays: ScheduledWorkoutsState = { isLoading: {}, planned: {} };

export const scheduledWorkoutsReducer = createReducer(noDays, (on) => {
  on.addCase(storeDailyWorkoutList, ({ isLoading, planned }, { payload }) => {
    isLoading[payload.workoutID] = false;
    planned[payload.workoutID] = payload;
  });
  on.addCase(scheduledWorkoutsLoading, (state, { payload: { workoutID, isLoading } }) => {
    state.isLoading[workoutID] = isLoading;
  });
  on.addCase(removeDailyWorkoutList, () => noDays);
  on.addCase(saveSessionUser, () => noDays);
});

export const persistScheduledWorkouts: SlicePersistence<ScheduledWorkoutsState> = { notPersisted: true };
