import { concat, EMPTY, forkJoin, mergeMap, of, switchMap } from 'rxjs';
import { whileInView } from '@/common/user/whileInView';
import { catchFailure, checkConnectionBefore } from '@/core/requests/helpers';
import { type Epic, ofType } from '@/core/store/epics';
import {
  bestStats,
  getStats,
  handleProgress,
  pastStats,
  removedStats,
} from '@/feature/training/workoutTracker/stats/actions';

/** Only the exercise that was asked for last counts, and none once its screen is left. */
export const getStatsEpic: Epic = (actions, _store, { exerciseService }) =>
  actions.pipe(
    ofType(getStats, removedStats),
    switchMap((action) => {
      if (!getStats.match(action)) return EMPTY;
      const { exerciseId, userID } = action.payload;
      const load = () => {
        const stats = forkJoin([
          exerciseService.getBestStats$(userID, exerciseId),
          exerciseService.getPastStats$(userID, exerciseId),
        ]).pipe(
          mergeMap(([best, past]) => [bestStats(best.data.bestStats ?? {}), pastStats(past.data.pastStats ?? [])]),
          catchFailure(),
          whileInView(actions),
        );
        return concat(of(handleProgress(true)), stats);
      };
      return concat(of(exerciseId).pipe(checkConnectionBefore(load)), of(handleProgress(false)));
    }),
  );
