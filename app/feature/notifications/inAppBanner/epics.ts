import { filter, map, switchMap } from 'rxjs';
import { fullRefreshApp } from '@/core/appState/actions';
import { catchFailure, startWithEndWith } from '@/core/requests/helpers';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { fetchBannerData, setBannerContent, toggleLoading } from '@/feature/notifications/inAppBanner/actions';
import { showsBanner } from '@/feature/notifications/inAppBanner/selectors';

/** The home stays open for days, and its banner may be about one of them. At a start it loads that by itself. */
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
