import type { DailyWorkout, WorkoutDef } from '@/common/workouts/types';
import type { ErrorType } from '@/core/requests/errorType';
import type { PlannedDay } from '@/feature/training/programs/phases/types';

/** Where a workout is copied to, or where a name is looked up. */
export type CopyType = 'trainingPlan';

/** What happens if the name of the copy is already used: the copy gets another name, or it replaces the existing workout. */
export type ForceType = 'rename' | 'replace';

export type WorkoutListRequest = {
  /** The shared workouts of the business, the user's own, or both. */
  view: 'shared' | 'mine' | 'all';
  userID: number;
  /** How many workouts to skip, because they are already loaded. */
  start?: number;
  count?: number;
  searchTerm?: string;
  sort?: string;
};

/** `planId` is the training plan from which the workout was opened. */
type CachedWorkoutDef = { workoutData: WorkoutDef[]; planId: number | null };

/**
 * The loaded workout templates, by id. If a reload fails, the old template stays, and `error` contains the reason until
 * the next successful load.
 */
export type WorkoutDefState = {
  data: Record<number, CachedWorkoutDef>;
  /** The ids in `data`, in the order in which they were loaded. The last ones are stored for a restart. */
  dataIds: number[];
  error: Record<number, ErrorType>;
  /** The number of pending requests for each workout template. */
  progress: Record<number, number>;
};

/**
 * The days on which opened workouts are scheduled, by the workout's id. `isLoading` is true from a change of these days until they
 * have been reloaded.
 */
export type ScheduledWorkoutsState = {
  isLoading: Record<number, boolean>;
  planned: Record<number, PlannedDays>;
};
export type PlannedDays = { userID: number; workoutID: number; dailyWorkouts: PlannedDay[] };

/**
 * With `autoStart`, the workout starts as soon as it opens. With `discardSchedule`, it is deleted if the user doesn't
 * finish it.
 */
type StartOptions = { autoStart?: boolean; messageID?: number | null; discardSchedule?: boolean };
export type WorkoutToStart = Pick<DailyWorkout, 'id'> & StartOptions;

declare module '@/core/store/state' {
  interface RootState {
    workoutDef: WorkoutDefState;
    scheduledWorkouts: ScheduledWorkoutsState;
  }
}
