import { EMPTY, exhaustMap, filter, forkJoin, groupBy, map, mergeMap, switchMap, takeUntil, tap } from 'rxjs';
import { catchFailure, startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { Services } from '@/core/store/state';
import {
  fetchAllGoals,
  fetchGoals,
  getPastGoals,
  goalsProgress,
  pastGoalsBottomInProgress,
  updateAchievedGoals,
  updateGoals,
} from '@/feature/progress/goals/actions';
import { getGoalsFromState } from '@/feature/progress/goals/selectors';

const load = ({ goalService }: Services, userID: number, achieved: boolean) =>
  goalService
    .get$(userID, achieved)
    .pipe(
      map(
        ({ goals, total }): Action =>
          achieved ? updateAchievedGoals(userID, goals, total) : updateGoals(userID, goals),
      ),
    );

/**
 * A newer request takes over from one that is still running, so that an older answer never lies over a newer one. What the
 * older one was to bring is asked for with it.
 */
const getGoalsDataEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(fetchGoals, fetchAllGoals),
    groupBy(({ payload }) => payload.userID),
    mergeMap((asked) => {
      const wanted = new Set<boolean>();
      return asked.pipe(
        tap((action) => {
          const lists = fetchGoals.match(action) ? [action.payload.achieved] : [false, true];
          for (const achieved of lists) wanted.add(achieved);
        }),
        switchMap(() =>
          forkJoin([...wanted].sort().map((achieved) => load(services, asked.key, achieved))).pipe(
            tap({ next: () => wanted.clear(), error: () => wanted.clear() }),
            mergeMap((loaded) => loaded),
            catchFailure(),
            startWithEndWith(goalsProgress(true), goalsProgress(false)),
          ),
        ),
      );
    }),
  );

const getPastGoalsEpic: Epic = (actions, { getState }, { goalService, User }) =>
  actions.pipe(
    ofType(getPastGoals),
    exhaustMap(() => {
      const state = getState();
      const userID = User.getClientContext(state);
      const held = getGoalsFromState(state, userID, true);
      const { inProgress, total = 0 } = state.goals.list;
      if (inProgress || held.length >= total) return EMPTY;
      const isReloaded = ({ payload }: { payload: { userID: number } }) => payload.userID === userID;
      return goalService.get$(userID, true, held.length).pipe(
        map((page) => {
          const ids = new Set(held.map(({ id }) => id));
          const more = page.goals.filter(({ id }) => !ids.has(id));
          return updateAchievedGoals(userID, [...held, ...more], page.total);
        }),
        catchFailure(),
        takeUntil(actions.pipe(ofType(fetchGoals, fetchAllGoals), filter(isReloaded))),
        startWithEndWith(pastGoalsBottomInProgress(true), pastGoalsBottomInProgress(false)),
      );
    }),
  );

export const loadEpics = combineEpics(getGoalsDataEpic, getPastGoalsEpic);
