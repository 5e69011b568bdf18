import type { DailyWorkout, WorkoutDef } from '@/common/workouts/types';
import type { ErrorType } from '@/core/requests/errorType';
import type { PlannedDay } from '@/feature/training/programs/phases/types';

/** Where a copy goes to, or a name is looked for. */
export type CopyType = 'trainingPlan';

/** What to do where the copy's name is taken: find it another one, or put it in the other workout's place. */
export type ForceType = 'rename' | 'replace';

export type WorkoutListRequest = {
  /** The workouts that the business shares, the user's own, or both. */
  view: 'shared' | 'mine' | 'all';
  userID: number;
  /** How many are loaded. */
  start?: number;
  count?: number;
  searchTerm?: string;
  sort?: string;
};

/** `planId` is the training plan that the definition was opened from. */
type CachedWorkoutDef = { workoutData: WorkoutDef[]; planId: number | null };

/**
 * The definitions of workouts that were fetched, by id. A failed fetch leaves its reason beside an older copy, and the next
 * success takes it away.
 */
export type WorkoutDefState = {
  data: Record<number, CachedWorkoutDef>;
  /** The ids in `data`, the latest last: that order decides which of them outlast a restart. */
  dataIds: number[];
  error: Record<number, ErrorType>;
  /** How many requests are under way for each definition. */
  progress: Record<number, number>;
};

/** The days that the definition on screen is planned for. `isLoading` also while they are being changed. */
export type ScheduledWorkoutsState = {
  isLoading: boolean;
  planned?: PlannedDays;
};
export type PlannedDays = { userID: number; workoutID: number; dailyWorkouts: PlannedDay[] };

/** How the tracker begins with a workout that was opened to be done at once. */
type StartOptions = { autoStart?: boolean; messageID?: number | null; discardSchedule?: boolean };
export type WorkoutToStart = Pick<DailyWorkout, 'id'> & StartOptions;

declare module '@/core/store/state' {
  interface RootState {
    workoutDef: WorkoutDefState;
    scheduledWorkouts: ScheduledWorkoutsState;
  }
}
