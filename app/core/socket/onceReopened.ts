import { debounce, ignoreElements, merge, type Observable, of, tap, timer } from 'rxjs';
import { fullRefreshApp, resumeApp, shortResumeApp } from '@/core/appState/actions';
import { type ActionStream, ofType } from '@/core/store/epics';
import { webSocketReopened } from '@/feature/community/messenger/actions/socket';

/** How long the socket may take to open, in milliseconds. Some networks let none through. */
const PATIENCE = 1000;

/**
 * For what is asked for at a return to the app, and once more when the socket stands again a moment later: it waits for that, and
 * goes out once. What is written between an earlier answer and the opening of the socket would be told to nobody.
 */
export const onceReopened =
  (actions: ActionStream) =>
  <Asked>(asked$: Observable<Asked>): Observable<Asked> => {
    let until = 0;
    const follow$ = actions.pipe(
      ofType(fullRefreshApp, resumeApp, shortResumeApp, webSocketReopened),
      tap((action) => {
        const isReturn = !webSocketReopened.match(action) && action.payload.nextAppState;
        until = isReturn ? Date.now() + PATIENCE : 0;
      }),
      ignoreElements(),
    );
    return merge(
      follow$,
      asked$.pipe(
        debounce(() => {
          const left = until - Date.now();
          return left > 0 ? timer(left) : of(0);
        }),
      ),
    );
  };
