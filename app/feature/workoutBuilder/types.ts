import { WorkoutType } from '@/common/workouts/types';

/** The kinds of workout that can be built, by the names that menus give them. */
export const Types = {
  Regular: WorkoutType.WorkoutRegular,
  Circuit: WorkoutType.WorkoutCircuit,
  Interval: WorkoutType.WorkoutInterval,
} as const;
export type WorkoutKind = (typeof Types)[keyof typeof Types];
