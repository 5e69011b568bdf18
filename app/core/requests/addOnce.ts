import { catchError, concat, defer, find, mergeMap, type Observable, of, tap, throwError } from 'rxjs';
import type { RequestFailure } from '@/core/server/RequestService';

/** The server has said no: it has added nothing. After any other failure it may have. */
export const isRefusal = (failure: unknown) => {
  const { response } = (failure ?? {}) as Partial<RequestFailure>;
  return response !== undefined && !((response.status ?? 0) >= 500);
};

type Wish<Answer> = {
  /** Tells it from others. What is different each time, such as the time of the press, stays out. */
  wish: object;
  add$: () => Observable<Answer>;
  /** Looks for the entry where the server lists such entries, and gives nothing when it isn't there. */
  find$: () => Observable<Answer | undefined>;
};

/**
 * Adds an entry once, although the answer may get lost on its way and the user press again. After such a failure the server
 * is asked for the entry: at once, so that nobody reads "Unable to save" of what is there, and again before it is sent once
 * more. If that can't be answered, nothing is sent.
 *
 *     const addOnce = createAddOnce();
 *     addOnce({ wish: { userID, text }, add$: () => goalService.add$(…), find$: () => goalService.get$(…).pipe(…) });
 */
export const createAddOnce = () => {
  // What finds the entry of one try may not find that of the next: it knows when that was. So all of them look.
  const unconfirmed = new Map<string, () => Observable<any>>();

  return <Answer>({ wish, add$, find$ }: Wish<Answer>): Observable<Answer> => {
    const name = JSON.stringify(wish);
    return defer(() => {
      const known$ = unconfirmed.get(name);
      const look$: Wish<Answer>['find$'] = known$
        ? () => concat(known$(), find$()).pipe(find((found) => found !== undefined))
        : find$;
      const send = () =>
        add$().pipe(
          catchError((failure) => {
            if (isRefusal(failure)) {
              unconfirmed.delete(name);
              throw failure;
            }
            unconfirmed.set(name, look$);
            return look$().pipe(
              catchError(() => of(undefined)),
              mergeMap((found) => (found === undefined ? throwError(() => failure) : of(found))),
            );
          }),
        );
      const added$ = known$ ? known$().pipe(mergeMap((found) => (found === undefined ? send() : of(found)))) : send();
      return added$.pipe(tap(() => unconfirmed.delete(name)));
    });
  };
};
