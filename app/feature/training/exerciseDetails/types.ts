import type { Exercise, ExerciseBestStats, PastStatsDay } from '@/common/workouts/types';
import type { Recent } from '@/core/requests/recent';

/** How many days of past results are loaded at a time. */
export const PAST_STATS_PAGE = 30;

type Details<Shown> = {
  exercise: Shown;
  /** The user's best results in the exercise. */
  bestStats: ExerciseBestStats;
  /** The user's past results by day, newest first. A day may have no results. */
  pastStats: PastStatsDay[];
};

/** The exercise that is currently open. Cleared after its screen closes. */
export type ExerciseDetailsState = Details<Exercise | null> & {
  inProgress: boolean;
  /** Recently opened exercises, by user and exercise. */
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
    /** `clientID` is the client whose results are shown. */
    ExerciseDetails: { id: number; clientID: number };
    /** `uri` is the URL of the video. */
    ExerciseVideo: { uri: string };
  }
}
