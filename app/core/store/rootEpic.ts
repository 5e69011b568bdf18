import { defer, of, retry } from 'rxjs';
import { crashLogger } from '@/core/errors/crashLogger';
import { combineEpics, type Epic } from '@/core/store/epics';

/** Restarts all epics after an uncaught error, which ends them. They receive the actions that are dispatched after that. */
const guardEpic =
  (epic: Epic): Epic =>
  (actions, store, services) =>
    defer(() => epic(actions, store, services)).pipe(
      retry({
        delay: (error) => {
          crashLogger.log('Uncaught error was thrown in epic');
          crashLogger.recordError(error);
          return of(true);
        },
      }),
    );

/** Creates the epic that the store runs. The given epics receive each action in this order. */
export const createRootEpic = (epics: Epic[]): Epic => guardEpic(combineEpics(...epics));
