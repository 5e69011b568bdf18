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

/** The fatal errors since what is stored was last wiped. A good run in between doesn't reset it. */
const COUNT = '@crashTrackingCount';
/** So many fatal errors only restart the app. At the next one, what is stored is taken for the cause. */
const RESTARTS = 3;

type Options = {
  throwEventAction: (name: string, properties: UsageParams) => Action;
  /** What the app does when it couldn't be restarted. All that was stored is gone by then. */
  stopAction: () => Action;
};

const handleError = async (store: Store<RootState>, persistor: Persistor, { stopAction }: Options) => {
  /** A recovery that crashes leaves an empty store. What it was to bring back has no other copy. */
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
      // After an early crash only storage knows who is signed in.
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
 * Records every error. After a fatal one it restarts the app, and when restarts haven't helped it does so on a clean store,
 * with the user and the health data carried over.
 */
export const appErrorHandler = (store: Store<RootState>, persistor: Persistor, options: Options): ErrorHandler => {
  /** What is thrown while the app goes down belongs to the same crash. */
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
