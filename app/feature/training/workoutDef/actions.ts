import type { DailyWorkout, WorkoutDef } from '@/common/workouts/types';
import type { ErrorType } from '@/core/requests/errorType';
import type { Edit } from '@/core/server/types';
import { createAction } from '@/core/store/action';
import type { PlannedDays, WorkoutToStart } from '@/feature/training/workoutDef/types';

// The definition of a workout is its template in a training plan or a library.

/** Loads a workout's template. A screen that opens uses `inPlace`, so that the stored template stays readable. */
export const getWorkoutDef = createAction<{ id: number; planId: number | null }>('GET_WORKOUT_DEF');
export const fetchDefDataSuccess = createAction(
  'FETCH_DEF_DATA_SUCCESS',
  (data: { workoutDef: WorkoutDef[] }, id: number, planId: number | null = null) => ({ payload: { data, id, planId } }),
);
export const storeWorkoutDefError = createAction('STORE_WORKOUT_DEF_ERROR', (error: ErrorType, id: number) => ({
  payload: { error, id },
}));
export const defDataRemoved = createAction('DEF_DATA_REMOVED', (id: number) => ({ payload: { id } }));
/**
 * Dispatched at the start and at the end of each request for a workout's template. The template counts as loading until
 * all its requests have ended.
 */
export const showActivityIndicator = createAction(
  'WORKOUT_DEF_ACTIVITY_INDICATOR',
  (inProgress: boolean, id: number) => ({ payload: { inProgress, id } }),
);

type Naming<PlanId> = {
  id: number;
  planId: PlanId;
  name: string;
  /** Called after the user has closed the error message. */
  onRefused?: () => void;
};
export const renameWorkoutDef = createAction<Naming<number | null>>('WORKOUT_BUILDER_RENAME_WORKOUT_DEF');
/** Copies a workout within its training plan. */
export const duplicateWorkoutDef = createAction<Naming<number>>('WORKOUT_BUILDER_DUPLICATE_WORKOUT_DEF');
export const deleteWorkoutDef = createAction('DELETE_WORKOUT_DEF', (workoutId: number, planId: number | null) => ({
  payload: { workoutId, planId },
}));
/** Applies the changed exercises of a day's workout to its definition, which is the template in the training plan. */
export const applyDailyToWorkout = createAction(
  'WORKOUT_BUILDER_APPLY_DAILY_TO_WORKOUT',
  (id: number, edit: Edit<Pick<DailyWorkout, 'exercises'>>) => ({ payload: { id, edit } }),
);

// Actions for the days on which a workout is planned

export const storeDailyWorkoutList = createAction<PlannedDays>('STORE_DAILY_WORKOUT_LIST');
export const scheduledWorkoutsLoading = createAction(
  'SCHEDULED_WORKOUTS_LOADING',
  (workoutID: number, isLoading: boolean) => ({ payload: { workoutID, isLoading } }),
);
export const removeDailyWorkoutList = createAction('REMOVE_DAILY_WORKOUT_LIST');

/** Plans a workout for exactly these days. */
export const scheduleDailyWorkouts = createAction<{
  workoutID: number;
  dates: string[];
  /**
   * The scheduled days that this user has seen. Only these can be removed. Days that other users have added since stay
   * scheduled, even though `dates` lacks them.
   */
  seen: readonly string[];
  userID: number;
  planId: number | null;
}>('SCHEDULE_DAILY_WORKOUTS');
/**
 * Adds a workout to the given days. If there is only one day, then also opens the workout if the day is today, or marks
 * it as done if the day is past.
 */
export const addDailyWorkouts = createAction('ADD_DAILY_WORKOUTS', (workoutID: number, dates: string[]) => ({
  payload: { workoutID, dates },
}));
export const addAndFinishDailyWorkout = createAction<{ workoutID: number; date: string }>(
  'ADD_AND_FINISH_DAILY_WORKOUT',
);
/**
 * Adds a workout to a day, unless the day already has it, and opens it. With `closeForm`, the workout starts at once
 * and replaces the current screen. With `discardSchedule`, the workout is removed from the day again if the user
 * doesn't finish it.
 */
export const addDailyWorkout = createAction(
  'ADD_DAILY_WORKOUT',
  (workoutID: number, date: string, closeForm = false, discardSchedule = false) => ({
    payload: { workoutID, date, closeForm, discardSchedule },
  }),
);
/** Adds the workout of a group message to the current day and starts it. */
export const quickStartDailyWorkout = createAction<{ messageID: number; workoutID: number; closeForm?: boolean }>(
  'QUICK_START_DAILY_WORKOUT',
);
/** Replaces the current screen with a day's workout. */
export const replaceDailyWorkout = createAction<WorkoutToStart>('REPLACE_DAILY_WORKOUT');

/** Opens the player of a video workout. */
export const openWorkoutVideo = createAction(
  'OPEN_WORKOUT_VIDEO',
  (id: number, viewOnly: boolean, messageID: number | null = null) => ({ payload: { id, viewOnly, messageID } }),
);
