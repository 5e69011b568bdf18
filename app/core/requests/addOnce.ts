import { catchError, concat, defer, find, mergeMap, type Observable, of, tap, throwError } from 'rxjs';
import type { RequestFailure } from '@/core/server/RequestService';

const TIMED_OUT = 408;

/** The server has said no: it has done nothing. After any other failure it may have. */
export const isRefusal = (failure: unknown) => {
  const { response } = (failure ?? {}) as Partial<RequestFailure>;
  const status = response?.status ?? 0;
  return response !== undefined && status < 500 && status !== TIMED_OUT;
};

type Wish<Answer> = {
  /** Tells it from others. What is different each time, such as the time of the press, stays out. */
  wish: object;
  add$: () => Observable<Answer>;
  /**
   * Looks for the entry where the server lists such entries, and gives nothing when it isn't there. An entry that was there
   * before is another one, however like it is.
   */
  find$: () => Observable<Answer | undefined>;
  /** Does the app show the entry by now? Then the next wish is no repeat, but for one more. */
  isShown?: () => boolean;
  /** The form remembers that it was sent before, though the app was killed since: so it's looked for first. */
  wasSent?: boolean;
};
type Try = Pick<Wish<any>, 'find$' | 'isShown'>;
type Place = { NavigationService: { selectors: { currentScreenKey: () => string | undefined } } };

/**
 * Adds an entry once, although the answer may get lost on its way and the user press again. After such a failure the server
 * is asked for the entry: at once, so that nobody reads "Unable to save" of what is there, and again before it is sent once
 * more. If that can't be answered, nothing is sent.
 *
 *     const addOnce = createAddOnce(services);
 *     addOnce({ wish: { userID, text }, add$: () => goalService.add$(…), find$: () => goalService.get$(…).pipe(…) });
 *
 * With the services a wish belongs to the screen that it was made on: whoever has left that, and wants the same later on,
 * wants one more. Without them it is remembered until the app ends, which suits only what can't be there twice.
 */
export const createAddOnce = (place?: Place) => {
  // What finds the entry of one try may not find that of the next: it knows when that was. So all of them look.
  const unconfirmed = new Map<string, Try[]>();

  return <Answer>({ wish, add$, wasSent, ...latest }: Wish<Answer>): Observable<Answer> => {
    const name = JSON.stringify([place?.NavigationService.selectors.currentScreenKey(), wish]);
    const look$ = (tries: Try[]): Observable<Answer | undefined> =>
      concat(...tries.map(({ find$ }) => find$())).pipe(find((found) => found !== undefined));
    return defer(() => {
      const known = unconfirmed.get(name) ?? (wasSent ? [latest] : []);
      const earlier = known.some(({ isShown }) => isShown?.()) ? [] : known;
      const send = () =>
        add$().pipe(
          catchError((failure) => {
            if (isRefusal(failure)) {
              unconfirmed.delete(name);
              throw failure;
            }
            const tries = [...earlier, latest];
            unconfirmed.set(name, tries);
            return look$(tries).pipe(
              catchError(() => of(undefined)),
              mergeMap((found) => (found === undefined ? throwError(() => failure) : of(found))),
            );
          }),
        );
      const added$ = earlier.length
        ? look$(earlier).pipe(mergeMap((found) => (found === undefined ? send() : of(found))))
        : send();
      return added$.pipe(tap(() => unconfirmed.delete(name)));
    });
  };
};
