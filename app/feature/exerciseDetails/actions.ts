import { createAction } from '@/core/store/action';

/** Opens an exercise, with what the user in view has done in it. */
export const openExerciseDetails = createAction('OPEN_EXERCISE_DETAILS', (id: number, qlUsageEvent?: string) => ({
  payload: { id, qlUsageEvent },
}));
