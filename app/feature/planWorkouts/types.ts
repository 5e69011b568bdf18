import type { DailyWorkout, ExerciseDef, WorkoutType } from '@/common/workouts/types';
import type { FetchStatus } from '@/core/requests/fetchStatus';

/** A workout of a training phase, or of a library, as the server lists it. */
export type PlanWorkout = {
  id: number;
  name: string;
  type: WorkoutType;
  /** Seconds, estimated. */
  duration?: number;
  /** Bare, without what stands around them in the workout itself. */
  exercises?: ExerciseDef[];
};

/** A day that a workout is planned for. */
export type PlannedDay = Pick<DailyWorkout, 'id' | 'date' | 'createdBy' | 'fromProgram'>;

/** Without `data` no list has come yet. `total` counts what the server has, loaded or not. */
export type WorkoutList = { data?: PlanWorkout[]; total: number; status?: FetchStatus };

/**
 * The workouts of each training phase, as far as they are loaded. `allIds` names the phases that have received a list,
 * the latest last: that order decides which of them outlast a restart.
 */
export type PlanWorkoutsState = { byId: Record<number, WorkoutList>; allIds: number[] };

declare module '@/core/store/state' {
  interface RootState {
    planWorkouts: PlanWorkoutsState;
  }
}
