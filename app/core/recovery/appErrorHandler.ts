import type { Store } from 'redux';
import { workflowsFailed } from '@/common/workflow/actions';
import { isRestored } from '@/core/appEvents/selectors';
import { crashLogger } from '@/core/errors/crashLogger';
import type { Persistor } from '@/core/persistence/persistor';
import { drawing, findFailedForms } from '@/core/recovery/drawing';
import { restartPayload } from '@/core/recovery/restartPayload';
import { SharedGroupPrefs } from '@/core/sharedGroupPrefs/sharedGroupPrefs';
import type { Action } from '@/core/store/action';
import type { RootState } from '@/core/store/state';
import { EVENT_ACTION, type UsageParams } from '@/core/usage/types';
import type { ErrorHandler } from '@/platform/errorHandler/types';
import { restart } from '@/platform/restart/restart';
import { storage } from '@/platform/storage/storage';

/**
 * The storage key for the number of fatal errors since the storage was last deleted. Starts without a crash don't reset the
 * number.
 */
const COUNT = '@crashTrackingCount';
/** After this many fatal errors, the app doesn't only restart but also deletes its storage, which may be the cause. */
const RESTARTS = 3;

type Options = {
  throwEventAction: (name: string, properties: UsageParams) => Action;
  /** The action to dispatch if the restart fails. The storage has been deleted by then. */
  stopAction: () => Action;
};

const handleError = async (store: Store<RootState>, persistor: Persistor, { stopAction }: Options) => {
  /**
   * True if the app has crashed while it recovered from earlier crashes. Don't overwrite the saved data then: the store
   * is empty, and the saved data is the only copy.
   */
  const isRecovering = (await restartPayload.read()) !== null;
  try {
    const count = Number(await storage.get(COUNT));
    if (count < RESTARTS) {
      await storage.set(COUNT, String(count + 1));
      if (drawing.hasFailed) {
        store.dispatch(workflowsFailed(findFailedForms()));
        await persistor.flush();
      }
    } else {
      // If the app has crashed before the store was restored, the user's data is only in storage, which is deleted
      // below. So restore the store first, to keep the user and the health data.
      if (!isRestored(store.getState())) await persistor.restore();
      const { user, healthData } = store.getState();
      await storage.set(COUNT, '0');
      if (!isRecovering) await restartPayload.save({ user, healthData });
      await persistor.purge();
    }
    await restart();
  } catch (error) {
    crashLogger.recordError(error);
    await Promise.allSettled([
      persistor.purge(),
      storage.set(COUNT, '0'),
      SharedGroupPrefs.clear(),
      isRecovering || restartPayload.clear(),
    ]);
    store.dispatch(stopAction());
  }
};

/**
 * Records all errors. Restarts the app after a fatal one. If restarts haven't helped, also deletes the storage, and carries
 * over the user and the health data.
 */
export const appErrorHandler = (store: Store<RootState>, persistor: Persistor, options: Options): ErrorHandler => {
  /**
   * True after a fatal error. Further fatal errors are ignored until the restart, since they belong to the same crash.
   */
  let isGoingDown = false;

  return (error, isFatal) => {
    crashLogger.log(isFatal ? 'AppErrorHandler Fatal' : 'AppErrorHandler NonFatal');
    crashLogger.recordError(error);
    if (!isFatal || isGoingDown) return;
    isGoingDown = true;
    const { name, message } = error instanceof Error ? error : new Error(String(error));
    store.dispatch(
      options.throwEventAction(EVENT_ACTION.FATAL_SCRIPT_ERROR, {
        errorMessage: name,
        stackTrace: message.match(/[^\n]*\n/g) ?? [],
      }),
    );
    handleError(store, persistor, options);
  };
};
