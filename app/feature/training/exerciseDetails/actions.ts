import type { Exercise, ExerciseBestStats, PastStatsDay } from '@/common/workouts/types';
import { createAction } from '@/core/store/action';

/** Opens an exercise, with the selected user's results. */
export const openExerciseDetails = createAction('OPEN_EXERCISE_DETAILS', (id: number, qlUsageEvent?: string) => ({
  payload: { id, qlUsageEvent },
}));
/** Loads the open exercise. */
export const updateExerciseDetails = createAction('UPDATE_EXERCISE_DETAILS', (id: number) => ({ payload: { id } }));
export const clearExerciseDetails = createAction('CLEAR_EXERCISE_DETAILS');
/** Loads older results of the open exercise. */
export const loadPastStatsExerciseDetails = createAction('LOAD_PAST_STATS_EXERCISE_DETAILS', (id: number) => ({
  payload: { id },
}));

/** Stores the exercise with the results of the user `userID`. */
export const exerciseDetails = createAction(
  'EXERCISE_DETAILS',
  (exercise: Exercise | null, bestStats: ExerciseBestStats, pastStats: PastStatsDay[], userID?: number) => ({
    payload: { exercise, bestStats, pastStats, userID },
  }),
);
export const exerciseDetailsProgress = createAction('EXERCISE_DETAILS_PROGRESS', (inProgress: boolean) => ({
  payload: { inProgress },
}));
