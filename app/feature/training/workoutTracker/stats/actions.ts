import type { ExerciseBestStats, PastStatsDay, StatName } from '@/common/workouts/types';
import { createAction } from '@/core/store/action';
import type { DownloadedImage, TimePart } from '@/feature/training/workoutTracker/stats/types';

/** Loads a user's best and past results for an exercise. */
export const getStats = createAction('GET_STATS', (exerciseId: number, userID: number) => ({
  payload: { exerciseId, userID },
}));
export const removedStats = createAction('REMOVED_STATS');
export const bestStats = createAction<ExerciseBestStats>('BEST_STATS');
export const pastStats = createAction<PastStatsDay[]>('PAST_STATS');
export const handleProgress = createAction<boolean>('HANDLE_STATS_PROGRESS');
export const exerciseImageDownloaded = createAction('EXERCISE_IMAGE_DOWNNLOADED', (data: DownloadedImage) => ({
  payload: { data },
}));

type OfWorkout = { workoutId: number };

/** Loads the client's previous results for each exercise of a workout that is being edited. */
export const getPastStats = createAction<number>('GET_PAST_STATS');
export const retryPastStats = createAction<number>('RETRY_PAST_STATS');

/** Switches auto-fill on. It fills the inputs of a workout with the previous results. */
export const enableAutoFill = createAction<OfWorkout>('ENABLE_AUTO_FILL');
export const disableAutoFill = createAction<OfWorkout>('DISABLE_AUTO_FILL');
export const clearAllInputAutoFill = createAction<OfWorkout>('CLEAR_ALL_INPUT_AUTO_FILL');
export const fillEditStateWithPastStats = createAction<OfWorkout>('FILL_EDIT_STATE_WITH_PAST_STATS');

const toField = (
  workoutId: number,
  exerciseIndex: number,
  statIndex: number,
  statName: StatName,
  subStatName?: TimePart,
) => ({ payload: { workoutId, exerciseIndex, statIndex, statName, subStatName } });
/**
 * Dispatched when an input gets the focus. While auto-fill is on, this empties the input. If the user types nothing,
 * the value comes back.
 */
export const focusInputAutoFill = createAction('FOCUS_INPUT_AUTO_FILL', toField);
export const blurInputAutoFill = createAction('BLUR_INPUT_AUTO_FILL', toField);
