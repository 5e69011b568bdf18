import type { Exercise, ExerciseBestStats, PastStatsDay } from '@/common/workouts/types';
import type { Recent } from '@/core/requests/recent';

/** Days of past results that are loaded at a time. */
export const PAST_STATS_PAGE = 30;

type Details<Shown> = {
  exercise: Shown;
  /** Of the user in view, as are the past results. */
  bestStats: ExerciseBestStats;
  /** Newest first. A day may have no results. */
  pastStats: PastStatsDay[];
};

/** The one exercise that is open. Filled when it is opened, and emptied when its screen is gone. */
export type ExerciseDetailsState = Details<Exercise | null> & {
  inProgress: boolean;
  /** By user and exercise. */
  recent: Recent<Details<Exercise>>;
};

export const recentKey = (userID: number | undefined, id: number) => `${userID}/${id}`;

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
