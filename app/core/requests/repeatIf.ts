import { defer, type Observable, ReplaySubject, startWith, switchMap, takeUntil, tap } from 'rxjs';

/**
 * Repeats a load if `changed$` emits before the response: the response may be older than the change, and would undo it on
 * screen. Put it directly after the request:
 *
 *     service.getClubs$().pipe(
 *       repeatIf(actions.pipe(ofType(setFavoriteClub))),
 *       map(saveClubs),
 *     )
 *
 * If the change contains everything that the load would return, `takeUntil(changed$)` is enough.
 */
export const repeatIf =
  (changed$: Observable<unknown>) =>
  <Answer>(load$: Observable<Answer>): Observable<Answer> =>
    defer(() => {
      const ended$ = new ReplaySubject<void>(1);
      const end = () => ended$.next();
      return changed$.pipe(
        // Ignore changes from the first response on: storing it may dispatch the same action as a change.
        takeUntil(ended$),
        startWith(undefined),
        switchMap(() => load$.pipe(tap({ next: end, complete: end }))),
      );
    });
