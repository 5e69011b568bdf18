import { catchError, defer, EMPTY, ignoreElements, mergeMap } from 'rxjs';
import { crashLogger } from '@/core/errors/crashLogger';
import { type Epic, ofType } from '@/core/store/epics';
import { clearAndReload } from '@/feature/home/developerTools/actions';
import { restart } from '@/platform/restart/restart';
import { storage } from '@/platform/storage/storage';

export const clearAndReloadEpic: Epic = (actions, _store, { persistor, SharedGroupPrefs }) =>
  actions.pipe(
    ofType(clearAndReload),
    mergeMap(() =>
      defer(async () => {
        // Delete the stored state first, because this also stops the app from storing its data again before the
        // restart.
        await persistor.purge();
        await SharedGroupPrefs.clear();
        await storage.remove(...(await storage.keys()));
        await restart();
      }).pipe(
        ignoreElements(),
        catchError((error) => {
          crashLogger.recordError(error);
          return EMPTY;
        }),
      ),
    ),
  );
