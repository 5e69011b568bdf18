import type { WorkoutStatus, WorkoutType } from '@/common/workouts/types';
import type { Action } from '@/core/store/action';
import type { WorkoutToSave } from '@/feature/training/workoutTracker/types';

/** What a workout was like, and what the client adds to that. */
export type Exertion = {
  /** 1 to 10. */
  value: number;
  comment: string;
};

/** A workout on its way to the server, which the client may have to rate first. */
export type RatedSave = {
  data: { dailyWorkouts: WorkoutToSave[] };
  status: WorkoutStatus;
  startTime?: string;
  endTime?: string;
  /** Seconds worked. */
  duration?: number;
  intervalProgress?: number;
  /** With that of a video, the rating takes the player's place. */
  workoutType?: WorkoutType;
  /** What is to be done once the server has the workout, and not before. The app may have been closed in between. */
  afterSave?: Action[];
};
/** It says what the rating is about, and comes back with it. */
export type SaveToRate = RatedSave & { commentType: 'dailyWorkout' };

/**
 * How hard daily workouts felt, by their ids. Filled when the client rates one. With `forceToShow` the workout is to be rated
 * at its next save, also when it was done before; the rating takes that away. A rating is `isUnconfirmed` until the server has
 * answered its save.
 */
export type RpeState = Record<number, Partial<Exertion> & { forceToShow?: boolean; isUnconfirmed?: boolean }>;

declare module '@/core/store/state' {
  interface RootState {
    rpe: RpeState;
  }
}

declare module '@/common/navigation/types' {
  interface ScreenParams {
    /** `attachTo` is the daily workout's id. */
    RPE: { attachTo: number; data: SaveToRate };
  }
}
