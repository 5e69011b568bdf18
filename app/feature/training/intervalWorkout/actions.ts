import type { DailyWorkout } from '@/common/workouts/types';
import { createAction } from '@/core/store/action';
import type { AfterRun } from '@/feature/training/intervalWorkout/types';

/** Dispatched when the user has ended an interval workout. `workout` contains its times. */
export const finishIntervalWorkout = createAction(
  'FINISH_INTERVAL_WORKOUT',
  (id: number, workout: DailyWorkout, then: AfterRun) => ({ payload: { id, workout, then } }),
);
