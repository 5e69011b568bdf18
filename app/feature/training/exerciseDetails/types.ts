import type { Exercise, ExerciseBestStats, PastStatsDay } from '@/common/workouts/types';

/** Days of past results that are loaded at a time. */
export const PAST_STATS_PAGE = 30;

/** The one exercise that is open. Filled when it is opened, and emptied when its screen is gone. */
export type ExerciseDetailsState = {
  exercise: Exercise | null;
  /** Of the user in view, as are the past results. */
  bestStats: ExerciseBestStats;
  /** Newest first. A day may have no results. */
  pastStats: PastStatsDay[];
  inProgress: boolean;
};

declare module '@/core/store/state' {
  interface RootState {
    exerciseDetails: ExerciseDetailsState;
  }
}

declare module '@/common/navigation/types' {
  interface ScreenParams {
    /** With what the client has reached in it. */
    ExerciseDetails: { id: number; clientID: number };
    /** Plays a video by its address. */
    ExerciseVideo: { uri: string };
  }
}
