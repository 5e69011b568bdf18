import { filter, forkJoin, groupBy, map, mergeMap, switchMap, tap } from 'rxjs';
import { unitsChanged } from '@/common/units/actions';
import * as User from '@/common/user/selectors';
import { catchFailure, startWithEndWith } from '@/core/requests/helpers';
import { isInPlace } from '@/core/requests/inPlace';
import { pagesEpic } from '@/core/requests/pages';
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
import { getGoalsFromState, getGoalsInProgress } from '@/feature/progress/goals/selectors';
import type { GoalRecord } from '@/feature/progress/goals/types';

/**
 * Reloading the list loads only its first page. So append the later pages that the store already has, otherwise a user
 * who has scrolled down would lose the position.
 */
const withLaterPages = (goals: GoalRecord[], held: readonly GoalRecord[]) => {
  const last = held.findIndex(({ id }) => id === goals.at(-1)?.id);
  return last < 0 ? goals : [...goals, ...held.slice(last + 1)];
};

const load = ({ goalService }: Services, userID: number, achieved: boolean, getHeld: () => readonly GoalRecord[]) =>
  achieved
    ? goalService
        .get$(userID, true)
        .pipe(map(({ goals, total }): Action => updateAchievedGoals(userID, withLaterPages(goals, getHeld()), total)))
    : goalService.getAllUnderWay$(userID).pipe(map((goals): Action => updateGoals(userID, goals)));

/**
 * Loads a user's goals. A newer request cancels a running one, so that an older response never replaces newer data. The newer
 * request then also loads the list that the cancelled one was loading.
 */
const getGoalsDataEpic: Epic = (actions, { getState }, services) =>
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
        switchMap((action) => {
          const { byId, achievedById } = getState().goals.list;
          const isHeld = [...wanted].every((achieved) => (achieved ? achievedById : byId)[asked.key]);
          const getHeld = () => (isInPlace(action) ? getGoalsFromState(getState(), asked.key, true) : []);
          return forkJoin([...wanted].sort().map((achieved) => load(services, asked.key, achieved, getHeld))).pipe(
            tap({ next: () => wanted.clear(), error: () => wanted.clear() }),
            mergeMap((loaded) => loaded),
            catchFailure(),
            startWithEndWith(goalsProgress(asked.key, !(isInPlace(action) && isHeld)), goalsProgress(asked.key, false)),
          );
        }),
      );
    }),
  );

/**
 * Reloads the goals after the user has changed the units, because the change has emptied the lists of goals. If the list stayed
 * empty, the user could add a second weight goal, which would replace the existing one.
 */
const goOnInUnitsEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(unitsChanged),
    map(() => fetchAllGoals(User.getClientContext(getState()))),
  );

/** Loads the next pages of achieved goals. The first page is loaded together with the current goals. */
const pastGoalPagesEpic = pagesEpic({
  next: getPastGoals,
  getKey: (_asked, state) => User.getClientContext(state),
  isBusy: (state, { key: userID }) => getGoalsInProgress(state, userID),
  getHeld: (state, { key: userID }) => ({
    rows: getGoalsFromState(state, userID, true),
    total: state.goals.list.totals[userID] ?? 0,
  }),
  load: ({ key: userID, start }, _state, { goalService }) =>
    goalService.get$(userID, true, start).pipe(map(({ goals, total }) => ({ rows: goals, total }))),
  store: ({ isLoading, page }, { key: userID, state }) => {
    const held = getGoalsFromState(state, userID, true);
    return [
      ...(page ? [updateAchievedGoals(userID, [...held, ...page.rows], page.total)] : []),
      pastGoalsBottomInProgress(isLoading),
    ];
  },
  until: (actions, userID) =>
    actions.pipe(
      ofType(fetchGoals, fetchAllGoals),
      filter(({ payload }) => payload.userID === userID),
    ),
});

export const loadEpics = combineEpics(getGoalsDataEpic, goOnInUnitsEpic, pastGoalPagesEpic);
