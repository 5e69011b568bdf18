import { map, mergeMap, switchMap } from 'rxjs';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { RouteNames } from '@/common/navigation/routeNames';
import { untilUserSwitched } from '@/common/user/untilUserSwitched';
import { showInfo } from '@/core/requests/actions';
import { catchFailure, getErrorResponseData, startWithEndWith } from '@/core/requests/helpers';
import { inPlace, isInPlace } from '@/core/requests/inPlace';
import { pagesEpic } from '@/core/requests/pages';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { fetchGoals } from '@/feature/progress/goals/actions';
import {
  appendHabitPlans,
  appendHabitsListByStatus,
  getCurrentHabitsGoals,
  getCustomHabitList,
  getHabitsListByStatus,
  getMasterHabitList,
  habitPlansLoadingMore,
  habitPlansProgress,
  masterHabitProgress,
  setHabitPlans,
  storeCustomTypeList,
  storeMasterTypeListByIDs,
  updateHabitPlans,
} from '@/feature/progress/habits/actions';
import { getHabitPlansByStatus } from '@/feature/progress/habits/selectors';
import { PLAN_STATUS, type PlanStatus } from '@/feature/progress/habits/types';

const PAGE = 20;
const { error, errorRetrieve } = strings.dialogs;

const getCustomHabitsDataEpic: Epic = (actions, _store, { habitsService }) =>
  actions.pipe(
    ofType(getCustomHabitList),
    switchMap(({ payload: { userID } }) =>
      habitsService
        .getCustomTypeList$({ type: 'user', userID })
        .pipe(map(storeCustomTypeList), catchFailure(), untilUserSwitched(actions)),
    ),
  );

const getMasterHabitListEpic: Epic = (actions, { getState }, { habitsService, User }) =>
  actions.pipe(
    ofType(getMasterHabitList),
    switchMap(() => {
      const userID = User.getClientContext(getState());
      return habitsService.getCustomTypeList$({ type: 'shared', userID }).pipe(
        map((list) => storeMasterTypeListByIDs(userID, list)),
        catchFailure(),
        untilUserSwitched(actions),
        startWithEndWith(masterHabitProgress(true), masterHabitProgress(false)),
      );
    }),
  );

/**
 * Shows a message only if there is an older list, because an empty list shows the error itself. After a save the older list is
 * wrong, and a message would look as if the save had failed. So removes the list.
 */
const showLoadError = (status: PlanStatus, state: RootState, failure: unknown): Action[] => {
  const { total, isOutdated } = getHabitPlansByStatus(state, status);
  if (total === null) return [];
  if (isOutdated) return [setHabitPlans(status, [], null)];
  return [showInfo(error, getErrorResponseData(failure)?.message || errorRetrieve)];
};

/** Loads the lists of habits in pages. They belong to the selected user, also while another client's item is open. */
const habitPagesEpic = pagesEpic({
  first: getHabitsListByStatus,
  next: appendHabitsListByStatus,
  getKey: ({ payload }) => payload.status,
  getHeld: (state, { key }) => {
    const { habits, total } = getHabitPlansByStatus(state, key);
    return { rows: habits, total: total ?? 0 };
  },
  load: ({ key, start }, state, { habitsService, User }) =>
    habitsService
      .getList$(User.id(state), key, start, key === PLAN_STATUS.CURRENT && !start ? null : PAGE)
      .pipe(map(({ habits, total }) => ({ rows: habits, total }))),
  store: ({ isFirst, isLoading, page }, { key, state, failure }) => [
    ...(page ? [isFirst ? setHabitPlans(key, page.rows, page.total ?? 0) : appendHabitPlans(key, page.rows)] : []),
    ...(failure && isFirst ? showLoadError(key, state, failure) : []),
    (isFirst ? habitPlansProgress : habitPlansLoadingMore)(key, isLoading),
  ],
});

/**
 * Reloads the lists of all time frames, because a changed habit may now belong to another one. Lists that were never loaded are
 * skipped.
 */
const updateHabitsPlansEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(updateHabitPlans),
    mergeMap((asked) => {
      const loads = Object.values(PLAN_STATUS)
        .filter((status) => getHabitPlansByStatus(getState(), status).total !== null)
        .map((status) => getHabitsListByStatus(status));
      return isInPlace(asked) ? loads.map(inPlace) : loads;
    }),
  );

const getCurrentHabitsGoalsEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(getCurrentHabitsGoals),
    mergeMap((asked) => {
      const loads = [getHabitsListByStatus(PLAN_STATUS.CURRENT), fetchGoals(User.id(getState()))];
      return isInPlace(asked) ? loads.map(inPlace) : loads;
    }),
  );

export const loadEpics = combineEpics(
  getCustomHabitsDataEpic,
  getMasterHabitListEpic,
  habitPagesEpic,
  updateHabitsPlansEpic,
  getCurrentHabitsGoalsEpic,
  // The following epics reload a list while its screen is open. This also repeats a first load that has failed.
  reloadEpic(['GoalsAndHabits'], () => getHabitsListByStatus(PLAN_STATUS.CURRENT)),
  reloadEpic([RouteNames.UpcomingHabits], () => getHabitsListByStatus(PLAN_STATUS.UPCOMING)),
  reloadEpic([RouteNames.PastHabitsGoals], () => getHabitsListByStatus(PLAN_STATUS.PAST)),
);
