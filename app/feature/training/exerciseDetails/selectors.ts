import { createSelector } from 'reselect';
import { type BestStats, calculatePace } from '@/common/workouts/personalBests';
import { createDeepEqualSelector } from '@/core/store/select';
import type { RootState } from '@/core/store/state';

/** Returns the best results. Adds the pace if the user has a distance and a speed. */
export const bestStatsWithPace = createSelector(
  (state: RootState) => state.exerciseDetails.bestStats,
  (bestStats): BestStats =>
    bestStats.maxDistance && bestStats.maxSpeed ? { ...bestStats, pace: calculatePace(bestStats.maxSpeed) } : bestStats,
);

/** Returns the days that have results. */
export const daysWithStats = createDeepEqualSelector(
  (state: RootState) => state.exerciseDetails.pastStats,
  (days) => days.filter(({ stats }) => stats?.length),
);
