import { map, switchMap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { showInfo } from '@/core/requests/actions';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import {
  dismissFitbitBanner,
  getFitbitBannerInfo,
  getFitbitLastSyncedDate,
  openFitbitConnectionScreen,
  saveFitbitBannerInfo,
  storeGetFitbitSyncedDate,
  syncFitbit,
} from '@/feature/progress/healthSync/actions';
import { collect, readStatus } from '@/feature/progress/healthSync/epics/partners/sync';
import { needsFitbitReconnect } from '@/feature/progress/healthSync/selectors';
import {
  refreshDashboard,
  updateBodyStatsTiles,
  updateHealthDataTiles,
  updateNutritionTiles,
} from '@/feature/progress/progressTiles/actions';

const { syncingMessage, syncingTitle } = strings.fitbit;

const syncFitbitEpic: Epic = (actions, _store, { fitbitService }) =>
  actions.pipe(
    ofType(syncFitbit),
    exhaustRepeats(() =>
      collect(fitbitService.sync$(), ({ code }) =>
        code
          ? [showInfo(syncingTitle, syncingMessage), getFitbitLastSyncedDate(), refreshDashboard()]
          : [getFitbitLastSyncedDate()],
      ),
    ),
  );

const getFitbitLastSyncedDateEpic: Epic = (actions, _store, { fitbitService }) =>
  actions.pipe(
    ofType(getFitbitLastSyncedDate),
    switchMap(() =>
      readStatus(fitbitService.getStatus$(), storeGetFitbitSyncedDate, [
        updateHealthDataTiles(),
        updateBodyStatsTiles(),
        updateNutritionTiles(),
      ]),
    ),
  );

const openFitbitConnectionScreenEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openFitbitConnectionScreen),
    map(() => navigateTo(RouteNames.FitbitApp)),
  );

const getFitbitBannerInfoEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(getFitbitBannerInfo),
    map(() => saveFitbitBannerInfo(needsFitbitReconnect(getState()))),
  );

const dismissFitbitBannerEpic: Epic = (actions) =>
  actions.pipe(
    ofType(dismissFitbitBanner),
    map(() => saveFitbitBannerInfo(false)),
  );

export const fitbitRootEpic = combineEpics(
  syncFitbitEpic,
  getFitbitLastSyncedDateEpic,
  openFitbitConnectionScreenEpic,
  dismissFitbitBannerEpic,
  getFitbitBannerInfoEpic,
);
