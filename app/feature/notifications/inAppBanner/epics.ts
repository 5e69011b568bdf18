import { filter, map, switchMap } from 'rxjs';
import { fullRefreshApp } from '@/core/appState/actions';
import { catchFailure, startWithEndWith } from '@/core/requests/helpers';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { fetchBannerData, setBannerContent, toggleLoading } from '@/feature/notifications/inAppBanner/actions';
import { showsBanner } from '@/feature/notifications/inAppBanner/selectors';

/**
 * Reloads the banner when the user returns to the app: the home screen can stay open for days, and a banner may be for one day
 * only. At a start, the home screen loads the banner itself.
 */
const loadAfterAbsenceEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(fullRefreshApp),
    filter(({ payload }) => Boolean(payload.nextAppState) && User.isClient(getState()) && showsBanner(getState())),
    map(() => fetchBannerData()),
  );

const loadEpic: Epic = (actions, _store, { xolInAppBannerService }) =>
  actions.pipe(
    ofType(fetchBannerData),
    switchMap(() =>
      xolInAppBannerService
        .fetchBannerData$()
        .pipe(map(setBannerContent), catchFailure(), startWithEndWith(toggleLoading(true), toggleLoading(false))),
    ),
  );

export const inAppBannerEpics = combineEpics(loadAfterAbsenceEpic, loadEpic);
