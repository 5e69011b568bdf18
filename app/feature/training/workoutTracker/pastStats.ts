import type { PastStats } from '@/feature/training/workoutTracker/types';

/** Out of each exercise's past days, as the server sends them newest first, the sets of the last day that has any. */
export const normalizeStats = (pastDays: Record<string, any>): Record<string, PastStats> =>
  Object.fromEntries(
    Object.entries(pastDays).map(([exerciseID, days]) => {
      const last = [days].flat().find((day) => day?.stats?.length);
      return [exerciseID, { stats: last?.stats ?? [], fetching: false, failed: false }];
    }),
  );
