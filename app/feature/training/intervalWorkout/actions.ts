import type { DailyWorkout } from '@/common/workouts/types';
import { createAction } from '@/core/store/action';
import type { AfterRun } from '@/feature/training/intervalWorkout/types';

/** A run is over, and its times are in the workout. */
export const finishIntervalWorkout = createAction(
  'FINISH_INTERVAL_WORKOUT',
  (id: number, workout: DailyWorkout, then: AfterRun) => ({ payload: { id, workout, then } }),
);
