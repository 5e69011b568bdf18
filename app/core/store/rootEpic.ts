import { defer, of, retry } from 'rxjs';
import { crashLogger } from '@/core/errors/crashLogger';
import { combineEpics, type Epic } from '@/core/store/epics';

/** An error that no epic has caught ends them all. They start over at once, and see what is dispatched from then on. */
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

/** The one epic that the store runs. Its epics see each action in the order given. */
export const createRootEpic = (epics: Epic[]): Epic => guardEpic(combineEpics(...epics));
