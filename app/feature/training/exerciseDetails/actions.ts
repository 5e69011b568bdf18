import type { Exercise, ExerciseBestStats, PastStatsDay } from '@/common/workouts/types';
import { createAction } from '@/core/store/action';

/** Opens an exercise, with what the user in view has done in it. */
export const openExerciseDetails = createAction('OPEN_EXERCISE_DETAILS', (id: number, qlUsageEvent?: string) => ({
  payload: { id, qlUsageEvent },
}));
/** Loads the exercise that is open. */
export const updateExerciseDetails = createAction('UPDATE_EXERCISE_DETAILS', (id: number) => ({ payload: { id } }));
export const clearExerciseDetails = createAction('CLEAR_EXERCISE_DETAILS');
/** Asks for older results than those that are there. */
export const loadPastStatsExerciseDetails = createAction('LOAD_PAST_STATS_EXERCISE_DETAILS', (id: number) => ({
  payload: { id },
}));

/** With the user whose results they are. */
export const exerciseDetails = createAction(
  'EXERCISE_DETAILS',
  (exercise: Exercise | null, bestStats: ExerciseBestStats, pastStats: PastStatsDay[], userID?: number) => ({
    payload: { exercise, bestStats, pastStats, userID },
  }),
);
export const exerciseDetailsProgress = createAction('EXERCISE_DETAILS_PROGRESS', (inProgress: boolean) => ({
  payload: { inProgress },
}));
