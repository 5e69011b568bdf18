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
import { getGoalsFromState } from '@/feature/progress/goals/selectors';
import type { GoalRecord } from '@/feature/progress/goals/types';

/** The achieved goals with those of later pages, so that a user who has scrolled down stays there. */
const withLaterPages = (goals: GoalRecord[], held: readonly GoalRecord[]) => {
  const last = held.findIndex(({ id }) => id === goals.at(-1)?.id);
  return last < 0 ? goals : [...goals, ...held.slice(last + 1)];
};

const load = ({ goalService }: Services, userID: number, achieved: boolean, getHeld: () => readonly GoalRecord[]) =>
  goalService
    .get$(userID, achieved)
    .pipe(
      map(
        ({ goals, total }): Action =>
          achieved ? updateAchievedGoals(userID, withLaterPages(goals, getHeld()), total) : updateGoals(userID, goals),
      ),
    );

/**
 * A newer request takes over from one that is still running, so that an older answer never lies over a newer one. What the
 * older one was to bring is asked for with it.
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
            startWithEndWith(goalsProgress(!(isInPlace(action) && isHeld)), goalsProgress(false)),
          );
        }),
      );
    }),
  );

/** Without them a new goal would take the place of one that is there. */
const goOnInUnitsEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(unitsChanged),
    map(() => fetchAllGoals(User.getClientContext(getState()))),
  );

/** The first ones come with the goals under way. */
const pastGoalPagesEpic = pagesEpic({
  next: getPastGoals,
  getKey: (_asked, state) => User.getClientContext(state),
  isBusy: (state) => state.goals.list.inProgress,
  getHeld: (state, { key: userID }) => ({
    rows: getGoalsFromState(state, userID, true),
    total: state.goals.list.total ?? 0,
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
