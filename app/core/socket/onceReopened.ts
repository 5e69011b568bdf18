import { debounce, filter, ignoreElements, map, merge, type Observable, of, tap, timer } from 'rxjs';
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
    const returned$ = actions.pipe(
      ofType(fullRefreshApp, resumeApp, shortResumeApp),
      filter(({ payload }) => Boolean(payload.nextAppState)),
      map(() => Date.now() + PATIENCE),
    );
    const reopened$ = actions.pipe(
      ofType(webSocketReopened),
      map(() => 0),
    );
    return merge(
      merge(returned$, reopened$).pipe(
        tap((time) => {
          until = time;
        }),
        ignoreElements(),
      ),
      asked$.pipe(
        debounce(() => {
          const left = until - Date.now();
          return left > 0 ? timer(left) : of(0);
        }),
      ),
    );
  };
