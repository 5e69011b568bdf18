import type { PastStats } from '@/feature/training/workoutTracker/types';

/**
 * Returns the previous results of each exercise, which are the sets of the last day with results. The server sends the
 * newest day first.
 */
export const normalizeStats = (pastDays: Record<string, any>): Record<string, PastStats> =>
  Object.fromEntries(
    Object.entries(pastDays).map(([exerciseID, days]) => {
      const last = [days].flat().find((day) => day?.stats?.length);
      return [exerciseID, { stats: last?.stats ?? [], fetching: false, failed: false }];
    }),
  );
