import { map, switchMap } from 'rxjs';
import { connectedType } from '@/core/externalLinks/externalLinks';
import { showInfo, showPromt } from '@/core/requests/actions';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import { nokiaHealthMateUrls } from '@/core/server/endpoints';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import {
  disconnectWithings,
  getWithingsLastSyncedDate,
  openWithingsPage,
  storeGetWithingsSyncedDate,
  syncWithings,
} from '@/feature/progress/healthSync/actions';
import { openPage } from '@/feature/progress/healthSync/epics/partners/openPage';
import { collect, readStatus } from '@/feature/progress/healthSync/epics/partners/sync';
import { withingsLink } from '@/feature/progress/healthSync/partnerLinks';
import { updateBodyStatsTiles, updateHealthDataTiles } from '@/feature/progress/progressTiles/actions';

const texts = strings.withings;

const syncWithingsEpic: Epic = (actions, _store, { withingsService }) =>
  actions.pipe(
    ofType(syncWithings),
    exhaustRepeats(() =>
      collect(withingsService.sync$(), ({ code }) => [
        ...(code ? [showInfo(texts.syncingTitle, texts.syncingMessage)] : []),
        getWithingsLastSyncedDate(),
      ]),
    ),
  );

const getWithingsLastSyncedDateEpic: Epic = (actions, _store, { withingsService }) =>
  actions.pipe(
    ofType(getWithingsLastSyncedDate),
    switchMap(() =>
      readStatus(withingsService.getStatus$(), storeGetWithingsSyncedDate, [
        updateHealthDataTiles(),
        updateBodyStatsTiles(),
      ]),
    ),
  );

const openWithingsPageEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(openWithingsPage),
    exhaustRepeats(({ payload: mode }) => {
      const addressFor = (userID: number, token: string) => withingsLink(mode, userID, token);
      const page = { urls: nokiaHealthMateUrls, title: texts.name, connectedType: connectedType.withings, addressFor };
      return openPage(page, store, services);
    }),
  );

const disconnectWithingsEpic: Epic = (actions, { dispatch }) =>
  actions.pipe(
    ofType(disconnectWithings),
    map(() =>
      showPromt(texts.disconnectTitle, texts.disconnectMessage, [
        { text: texts.cancel, style: 'cancel' },
        { text: texts.disconnect, onPress: () => dispatch(openWithingsPage('unlink')) },
      ]),
    ),
  );

export const withingsRootEpic = combineEpics(
  syncWithingsEpic,
  getWithingsLastSyncedDateEpic,
  openWithingsPageEpic,
  disconnectWithingsEpic,
);
