import type { ExerciseBestStats, PastStatsDay, StatName } from '@/common/workouts/types';
import type { Recent } from '@/core/requests/recent';

type Stats = {
  bestStats: ExerciseBestStats;
  /** Newest first. A day may have no results. */
  pastStats: PastStatsDay[];
};

/**
 * What a user has done in the one exercise that a screen has asked about last. Emptied when another one is asked about, and when
 * the last such screen is left.
 */
export type ExerciseStatsState = Stats & {
  asked?: { exerciseId: number; userID: number };
  /** By user and exercise. */
  recent: Recent<Stats>;
  statsRequestInProgress: boolean;
  /** The picture that was put on the device last, and of each exercise the version that lies there. */
  data: Partial<DownloadedImage>;
  exercises: Record<number, string | undefined>;
};

export type DownloadedImage = { exerciseId: number; path: string; version?: string };

/** The part of a time that a field holds: hours, minutes or seconds. */
export type TimePart = 'h' | 'm' | 's';

/** A field of a workout that is being edited. */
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
