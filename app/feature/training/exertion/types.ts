import type { WorkoutStatus, WorkoutType } from '@/common/workouts/types';
import type { Action } from '@/core/store/action';
import type { WorkoutToSave } from '@/feature/training/workoutTracker/types';

/** A rating of how hard a workout felt, with the client's comment. */
export type Exertion = {
  /** From 1 to 10. */
  value: number;
  comment: string;
};

/** A workout to save, which the client may have to rate first. */
export type RatedSave = {
  data: { dailyWorkouts: WorkoutToSave[] };
  status: WorkoutStatus;
  /** The workout before the client's changes. It may be loaded again while the client rates it. */
  seen?: WorkoutToSave;
  startTime?: string;
  endTime?: string;
  /** The duration without pauses, in seconds. */
  duration?: number;
  intervalProgress?: number;
  /** If the workout is a video, the rating screen replaces the player. */
  workoutType?: WorkoutType;
  /**
   * Actions to dispatch after the server has saved the workout. They are stored with it, because the app may restart
   * before the save.
   */
  afterSave?: Action[];
};
/** `commentType` is the kind of the rated item. Only workouts can be rated. */
export type SaveToRate = RatedSave & { commentType: 'dailyWorkout' };

/**
 * The ratings by workout id. With `forceToShow`, the client has to rate the workout at its next save, even if it is
 * already completed. `isUnconfirmed` is true until the server has confirmed the save.
 */
export type RpeState = Record<number, Partial<Exertion> & { forceToShow?: boolean; isUnconfirmed?: boolean }>;

declare module '@/core/store/state' {
  interface RootState {
    rpe: RpeState;
  }
}

declare module '@/common/navigation/types' {
  interface ScreenParams {
    /** `attachTo` is the id of the daily workout. */
    RPE: { attachTo: number; data: SaveToRate };
  }
}
