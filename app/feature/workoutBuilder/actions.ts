import { createAction } from '@/core/store/action';
import type { WorkoutKind } from '@/feature/workoutBuilder/types';

/** Begins a workout of this kind, for these days alone. */
export const workoutBuilderAddWOD = createAction('WORKOUT_BUILDER_ADD_WOD', (type: WorkoutKind, dates: string[]) => ({
  payload: { type, dates },
}));
