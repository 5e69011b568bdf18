import type { ExerciseBestStats, PastStatsDay, StatName } from '@/common/workouts/types';
import type { Recent } from '@/core/requests/recent';

type Stats = {
  bestStats: ExerciseBestStats;
  /** Newest first. A day may have no results. */
  pastStats: PastStatsDay[];
};

/**
 * A user's results for the last requested exercise. Cleared when another exercise is requested, and when the last screen that
 * uses it closes.
 */
export type ExerciseStatsState = Stats & {
  asked?: { exerciseId: number; userID: number };
  /** Recent results, by user and exercise. */
  recent: Recent<Stats>;
  statsRequestInProgress: boolean;
  /** The last downloaded picture of an exercise. */
  data: Partial<DownloadedImage>;
  /** The stored version of each exercise's picture. */
  exercises: Record<number, string | undefined>;
};

export type DownloadedImage = { exerciseId: number; path: string; version?: string };

/** Hours, minutes or seconds. */
export type TimePart = 'h' | 'm' | 's';

/** Identifies an input of a workout that is being edited. */
export type StatField = {
  exerciseIndex: number;
  statIndex: number;
  statName: StatName;
};

declare module '@/core/store/state' {
  interface RootState {
    exerciseImageDownloaded: ExerciseStatsState;
  }
}
