import { createSelector } from 'reselect';
import { type BestStats, calculatePace } from '@/common/workouts/personalBests';
import { createDeepEqualSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';

/** With the pace of whoever has covered a distance. */
export const bestStatsWithPace = createSelector(
  (state: RootState) => state.exerciseDetails.bestStats,
  (bestStats): BestStats =>
    bestStats.maxDistance && bestStats.maxSpeed ? { ...bestStats, pace: calculatePace(bestStats.maxSpeed) } : bestStats,
);

/** The days on which something was written down. */
export const daysWithStats = createDeepEqualSelector(
  (state: RootState) => state.exerciseDetails.pastStats,
  (days) => days.filter(({ stats }) => stats?.length),
);
