import { debounce, ignoreElements, merge, type Observable, of, tap, timer } from 'rxjs';
import { fullRefreshApp, resumeApp, shortResumeApp } from '@/core/appState/actions';
import { type ActionStream, ofType } from '@/core/store/epics';
import { webSocketReopened } from '@/feature/community/messenger/actions/socket';

/** How long to wait for the socket, in milliseconds. Some networks block sockets. */
const PATIENCE = 1000;

/**
 * Sends a request only once when the app returns to the foreground, although two events trigger it: the return itself
 * and, a moment later, the opening of the socket. Waits for the socket, because an earlier response could miss changes
 * that happen before it opens.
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
