import { catchError, mergeMap, type Observable, of, throwError } from 'rxjs';

/**
 * What has failed may be done all the same: its answer got lost on the way, or the user has pressed again. So `isDone$` looks
 * before anybody reads that it didn't work.
 */
export const orDone =
  (isDone$: () => Observable<boolean>) =>
  <Answer>(requests: Observable<Answer>): Observable<Answer | undefined> =>
    requests.pipe(
      catchError((failure) =>
        isDone$().pipe(
          catchError(() => of(false)),
          mergeMap((isDone) => (isDone ? of(undefined) : throwError(() => failure))),
        ),
      ),
    );
