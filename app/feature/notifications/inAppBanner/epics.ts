import { map, switchMap } from 'rxjs';
import { catchFailure, startWithEndWith } from '@/core/requests/helpers';
import { type Epic, ofType } from '@/core/store/epics';
import { fetchBannerData, setBannerContent, toggleLoading } from '@/feature/notifications/inAppBanner/actions';

export const fetchBannerDataEpic: Epic = (actions, _store, { xolInAppBannerService }) =>
  actions.pipe(
    ofType(fetchBannerData),
    switchMap(() =>
      xolInAppBannerService
        .fetchBannerData$()
        .pipe(map(setBannerContent), catchFailure(), startWithEndWith(toggleLoading(true), toggleLoading(false))),
    ),
  );
