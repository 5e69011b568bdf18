import { debounceTime, filter, map, merge, mergeMap } from 'rxjs';
import { fullRefreshApp, resumeApp } from '@/core/appState/actions';
import { inPlace } from '@/core/requests/inPlace';
import type { Action } from '@/core/store/action';
import { type Epic, ofType } from '@/core/store/epics';
import { getListChallengeAction } from '@/feature/community/challenges/actions';
import { ChallengeListView } from '@/feature/community/challenges/types';
import { userGroupGetList } from '@/feature/community/groups/actions';
import { refreshWaterTrackerDashboard } from '@/feature/nutrition/waterTracker/actions';
import { startHCDataSync, startHKSync } from '@/feature/progress/healthSync/actions';
import {
  fetchClientDashData,
  getDailyNutritionData,
  getDashConfigration,
  getMyAccomplishments,
  refreshDashboard,
  updateBodyStatsTiles,
  updateNutritionTiles,
} from '@/feature/progress/progressTiles/actions';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';
import { classActions, xolClassActions } from '@/feature/schedule/classes/actions';
import { fetchAllCarouselClassOffering } from '@/feature/schedule/classOffering/actions';
import { showClassOffering } from '@/feature/schedule/classOffering/selectors';

const QUIET = 1000;

/**
 * Reloads the home as soon as there has been no further request for a second. The user and a connected app, such as
 * Fitbit, may request a reload at the same time, and one is enough.
 */
export const dashboardEpic: Epic = (actions, { getState }, { User }) => {
  // Reload the home also when the user returns to the app after hours or days. When the app starts, the home requests its data
  // itself.
  const returns = actions.pipe(
    ofType(fullRefreshApp),
    filter(({ payload }) => Boolean(payload.nextAppState) && User.isClientSession(getState())),
    map(() => refreshDashboard()),
  );
  return merge(actions.pipe(ofType(refreshDashboard)), returns).pipe(
    debounceTime(QUIET),
    map(({ payload }) => fetchClientDashData(payload.updateCalendar)),
  );
};

/**
 * Reloads data when the user returns to the app, because the trainer or another device may have changed it. After hours
 * `dashboardEpic` reloads the whole home.
 */
export const returnEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(resumeApp),
    filter(() => User.isClientSession(getState())),
    mergeMap(() => [
      getDailyNutritionData(),
      refreshWaterTrackerDashboard(),
      updateBodyStatsTiles(),
      updateNutritionTiles(),
      inPlace(getMyAccomplishments()),
    ]),
  );

/**
 * Loads the clubs and classes. The redesigned look also loads the data of the classic look, because the add menu, the shop and
 * notifications use it.
 */
const loadClub = (isRedesigned: boolean) =>
  [classActions, ...(isRedesigned ? [xolClassActions] : [])].flatMap((actions) => [
    inPlace(actions.fetchConnectedLocations()),
    actions.fetchUpcomingClassesAction(),
  ]);

export const fetchClientDashDataEpic: Epic = (actions, { getState }, { Group, User }) =>
  actions.pipe(
    ofType(fetchClientDashData),
    mergeMap(({ payload: { updateCalendar } }): Action[] => {
      const state = getState();
      if (!User.id(state, true)) return [];
      return [
        ...(updateCalendar ? [refreshCalendar(), startHKSync({ source: 'dashboardRefresh' }), startHCDataSync()] : []),
        ...(User.isClient(state) ? [userGroupGetList()] : []),
        ...(Group.hasClubAppAddOn(state) ? loadClub(Group.allowTotalRedesign(state)) : []),
        ...(showClassOffering(state) ? [fetchAllCarouselClassOffering()] : []),
        getDailyNutritionData(),
        getDashConfigration(),
        getMyAccomplishments(),
        getListChallengeAction(ChallengeListView.mine),
        refreshWaterTrackerDashboard(),
      ];
    }),
  );
