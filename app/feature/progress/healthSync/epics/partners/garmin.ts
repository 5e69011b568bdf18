import { catchError, EMPTY, map, mergeMap, of, switchMap, tap } from 'rxjs';
import { getUserSettings } from '@/common/user/requests/actions';
import { externalLinks } from '@/core/externalLinks/externalLinks';
import { showInfo } from '@/core/requests/actions';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { checkConnectionBefore, handleServerError } from '@/core/requests/helpers';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import {
  connectGarmin,
  disconnectGarmin,
  infoGarmin,
  storeInfoGarmin,
  syncGarmin,
} from '@/feature/progress/healthSync/actions';
import { collect, readStatus } from '@/feature/progress/healthSync/epics/partners/sync';
import { PARTNER_APP_ID } from '@/feature/progress/healthSync/paths';
import {
  refreshDashboard,
  updateBodyStatsTiles,
  updateHealthDataTiles,
} from '@/feature/progress/progressTiles/actions';

const { syncingMessage, syncingTitle } = strings.garmin;

const syncGarminEpic: Epic = (actions, _store, { garminService }) =>
  actions.pipe(
    ofType(syncGarmin),
    exhaustRepeats(() =>
      collect(garminService.sync$(), () => [infoGarmin(), refreshDashboard(), showInfo(syncingTitle, syncingMessage)]),
    ),
  );

const infoGarminEpic: Epic = (actions, _store, { garminService }) =>
  actions.pipe(
    ofType(infoGarmin),
    switchMap(() =>
      readStatus(garminService.getStatus$(), storeInfoGarmin, [updateHealthDataTiles(), updateBodyStatsTiles()]),
    ),
  );

/**
 * Opens Garmin's page in a browser, because Garmin doesn't allow a sign-in inside another app. At the end the page opens this
 * app again with a link.
 */
const connectGarminEpic: Epic = (actions, { getState }, { garminService, User }) => {
  const connect = () =>
    garminService.connect$(PARTNER_APP_ID.garmin, User.id(getState(), true)).pipe(
      mergeMap((address) => {
        if (!/^https:/i.test(address)) throw new Error('The server has given no address');
        externalLinks.openApp(address);
        return EMPTY;
      }),
      catchError(handleServerError(strings.connectApps.pageFailed)),
    );
  return actions.pipe(
    ofType(connectGarmin),
    exhaustRepeats(() => of(undefined).pipe(checkConnectionBefore(connect))),
  );
};

const disconnectGarminEpic: Epic = (actions, { getState }, { garminService, InfoBlock, User }) =>
  actions.pipe(
    ofType(disconnectGarmin),
    exhaustRepeats(() => {
      // Reload the settings also after a failure, because perhaps only the response got lost.
      const reload = getUserSettings({ userid: User.id(getState(), true) });
      return garminService.disconnect$(PARTNER_APP_ID.garmin, User.id(getState(), true)).pipe(
        tap(() => InfoBlock.showDoneBlock()),
        map(() => reload),
        catchError(handleServerError(strings.connectApps.disconnectFailed, [reload])),
      );
    }),
  );

export const garminRootEpic = combineEpics(syncGarminEpic, disconnectGarminEpic, connectGarminEpic, infoGarminEpic);
