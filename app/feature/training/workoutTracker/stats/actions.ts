import type { ExerciseBestStats, PastStatsDay, StatName } from '@/common/workouts/types';
import { createAction } from '@/core/store/action';
import type { DownloadedImage, TimePart } from '@/feature/training/workoutTracker/stats/types';

/** Asks for a user's bests and past results in one exercise. */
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

/** Asks for what the client did the time before in each exercise of a workout that is being edited. */
export const getPastStats = createAction<number>('GET_PAST_STATS');
export const retryPastStats = createAction<number>('RETRY_PAST_STATS');

/** Auto-fill puts the results of the time before into the fields of a workout. */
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
/** While auto-fill is on, a field is empty as long as it has the focus and nothing is typed. */
export const focusInputAutoFill = createAction('FOCUS_INPUT_AUTO_FILL', toField);
export const blurInputAutoFill = createAction('BLUR_INPUT_AUTO_FILL', toField);
