import type { DailyWorkout, WorkoutDef } from '@/common/workouts/types';
import type { ErrorType } from '@/core/requests/errorType';
import type { Edit } from '@/core/server/types';
import { createAction } from '@/core/store/action';
import type { PlannedDays, WorkoutToStart } from '@/feature/training/workoutDef/types';

// Definitions

/** Loads a workout's definition. A screen that opens asks for it with `inPlace`, so that the stored one can be read meanwhile. */
export const getWorkoutDef = createAction<{ id: number; planId: number | null }>('GET_WORKOUT_DEF');
export const fetchDefDataSuccess = createAction(
  'FETCH_DEF_DATA_SUCCESS',
  (data: { workoutDef: WorkoutDef[] }, id: number, planId: number | null = null) => ({ payload: { data, id, planId } }),
);
export const storeWorkoutDefError = createAction('STORE_WORKOUT_DEF_ERROR', (error: ErrorType, id: number) => ({
  payload: { error, id },
}));
export const defDataRemoved = createAction('DEF_DATA_REMOVED', (id: number) => ({ payload: { id } }));
/** Every request for a definition begins and ends with one. */
export const showActivityIndicator = createAction(
  'WORKOUT_DEF_ACTIVITY_INDICATOR',
  (inProgress: boolean, id: number) => ({ payload: { inProgress, id } }),
);

type Naming<PlanId> = {
  id: number;
  planId: PlanId;
  name: string;
  /** Called once the user has read that nothing came of it. */
  onRefused?: () => void;
};
export const renameWorkoutDef = createAction<Naming<number | null>>('WORKOUT_BUILDER_RENAME_WORKOUT_DEF');
/** Puts a copy into the plan. */
export const duplicateWorkoutDef = createAction<Naming<number>>('WORKOUT_BUILDER_DUPLICATE_WORKOUT_DEF');
export const deleteWorkoutDef = createAction('DELETE_WORKOUT_DEF', (workoutId: number, planId: number | null) => ({
  payload: { workoutId, planId },
}));
/** Changes a definition as the exercises of a day's workout were changed, which was made of it. */
export const applyDailyToWorkout = createAction(
  'WORKOUT_BUILDER_APPLY_DAILY_TO_WORKOUT',
  (id: number, edit: Edit<Pick<DailyWorkout, 'exercises'>>) => ({ payload: { id, edit } }),
);

// The days that a definition is planned for

export const storeDailyWorkoutList = createAction<PlannedDays>('STORE_DAILY_WORKOUT_LIST');
export const scheduledWorkoutsLoading = createAction<boolean>('SCHEDULED_WORKOUTS_LOADING');
export const removeDailyWorkoutList = createAction('REMOVE_DAILY_WORKOUT_LIST');

/** Has a workout planned for these days and no others. */
export const scheduleDailyWorkouts = createAction<{
  workoutID: number;
  dates: string[];
  /** The days that the user has seen planned. No others are taken back. */
  seen: readonly string[];
  userID: number;
  planId: number | null;
}>('SCHEDULE_DAILY_WORKOUTS');
/** Adds a workout to days. That of today is opened, and that of a day that is over counts as done. */
export const addDailyWorkouts = createAction('ADD_DAILY_WORKOUTS', (workoutID: number, dates: string[]) => ({
  payload: { workoutID, dates },
}));
export const addAndFinishDailyWorkout = createAction<{ workoutID: number; date: string }>(
  'ADD_AND_FINISH_DAILY_WORKOUT',
);
/**
 * Adds a workout to a day, unless the day has it already, and opens it. With `closeForm` it begins at once, in the place of
 * the definition's screen; with `discardSchedule` nothing remains of it when it isn't done.
 */
export const addDailyWorkout = createAction(
  'ADD_DAILY_WORKOUT',
  (workoutID: number, date: string, closeForm = false, discardSchedule = false) => ({
    payload: { workoutID, date, closeForm, discardSchedule },
  }),
);
/** Begins today with a workout that came in a message. */
export const quickStartDailyWorkout = createAction<{ messageID: number; workoutID: number; closeForm?: boolean }>(
  'QUICK_START_DAILY_WORKOUT',
);
/** Opens a day's workout in the place of the screen in front. */
export const replaceDailyWorkout = createAction<WorkoutToStart>('REPLACE_DAILY_WORKOUT');

/** Opens the player of a video workout. */
export const openWorkoutVideo = createAction(
  'OPEN_WORKOUT_VIDEO',
  (id: number, viewOnly: boolean, messageID: number | null = null) => ({ payload: { id, viewOnly, messageID } }),
);
