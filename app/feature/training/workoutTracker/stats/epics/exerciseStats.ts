import { EMPTY, forkJoin, mergeMap, switchMap } from 'rxjs';
import { untilUserSwitched } from '@/common/user/untilUserSwitched';
import { inPlaceOf } from '@/core/requests/inPlace';
import { findRecent } from '@/core/requests/recent';
import { type Epic, ofType } from '@/core/store/epics';
import { recentKey } from '@/feature/training/exerciseDetails/types';
import {
  bestStats,
  getStats,
  handleProgress,
  pastStats,
  removedStats,
} from '@/feature/training/workoutTracker/stats/actions';

/** Loads a user's results for an exercise. A new request cancels a pending one, and so does leaving the exercise's screen. */
export const getStatsEpic: Epic = (actions, { getState }, { exerciseService }) =>
  actions.pipe(
    ofType(getStats, removedStats),
    switchMap((action) => {
      if (!getStats.match(action)) return EMPTY;
      const { exerciseId, userID } = action.payload;
      const known = findRecent(getState().exerciseImageDownloaded.recent, recentKey(userID, exerciseId));
      return forkJoin([
        exerciseService.getBestStats$(userID, exerciseId),
        exerciseService.getPastStats$(userID, exerciseId),
      ]).pipe(
        mergeMap(([best, past]) => [bestStats(best.data.bestStats ?? {}), pastStats(past.data.pastStats ?? [])]),
        untilUserSwitched(actions),
        inPlaceOf(action, known, { progress: handleProgress, fail: () => [] }),
      );
    }),
  );
