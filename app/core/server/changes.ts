import { catchError, identity, map, mergeMap, type Observable, of, tap, throwError, throwIfEmpty, timeout } from 'rxjs';
import { layOver } from '@/core/requests/layOver';
import { isRefusal } from '@/core/server/isRefusal';
import { SHORT_TIMEOUT } from '@/core/server/lines';
import type { Change, Edit, ReadChange, RequestFailure, RequestOptions, Result } from '@/core/server/types';

const NOT_FOUND = 404;
const NOTHING_LEFT: Result = { data: {}, status: 200 };

/** Tells a wish from others for the same record. */
export const nameOf = (change: Change) => [change.url, change.read$ ? [change.edit, change.wish] : change.body];

/** What was read for the last try of an edit, and what that was to make of it. */
const lastTries = new WeakMap<ReadChange<any>, Edit<any>>();

/**
 * A try without an answer may have arrived. So whatever differs from what was read for it is as new as the edit, or newer, and
 * the next try leaves it alone.
 */
const edit = (change: ReadChange<any>, latest: any) => {
  if (!change.edit) return latest;
  const { align = (one) => one, keys } = change;
  const last = lastTries.get(change) ?? (change.mayBeDone ? change.edit : undefined);
  const { seen, edited } = align(last ?? change.edit, latest);
  const next = last ? layOver(seen, latest, edited, keys) : layOver(seen, edited, latest, keys);
  lastTries.set(change, { seen: latest, edited: next });
  return next;
};

/** Whoever wished it may have signed out while it was read, which then ends without a value, and is done again in their name. */
export const sendWhatIsLeft$ = (
  change: ReadChange<any>,
  send$: (body: unknown) => Observable<Result>,
  tries = 0,
): Observable<Result> =>
  change.read$().pipe(
    tries ? timeout(SHORT_TIMEOUT) : identity,
    throwIfEmpty(),
    map((latest) => change.body(edit(change, latest))),
    mergeMap((sent) => (sent === undefined ? of(NOTHING_LEFT) : send$(sent).pipe(map((one) => ({ ...one, sent }))))),
  );

/** Sends what comes to the same whether it is done once or twice. */
export class Changes {
  /** What has left and may be done, though no answer said so. */
  private readonly unsure = new Set<string>();

  /** The next user's changes are their own. */
  forget() {
    this.unsure.clear();
  }

  /** `isRemoval` takes away what may be gone by now. After a lost answer nobody waits as long as before. */
  send$(
    change: Change,
    {
      isRemoval,
      tries,
      send$,
    }: { isRemoval: boolean; tries: number; send$: (request: RequestOptions) => Observable<Result> },
  ): Observable<Result> {
    const { url, doneCodes = [] } = change;
    const name = JSON.stringify(nameOf(change));
    const send = (body: unknown) => send$({ url, body, ...(tries && { timeout: SHORT_TIMEOUT }) });
    const sent$ = change.read$ ? sendWhatIsLeft$(change, send, tries) : send(change.body);
    // A refusal may come as a code in a good answer, too.
    const isDone = ({ status, data }: NonNullable<RequestFailure['response']>) =>
      [...(isRemoval ? [NOT_FOUND] : []), ...(this.unsure.has(name) ? doneCodes : [])].some(
        (done) => done === status || done === data?.code,
      );
    return sent$.pipe(
      catchError((failure) => {
        const { response } = failure as RequestFailure;
        if (!isRefusal(failure) || !response) this.unsure.add(name);
        else if (isDone(response)) return of({ data: {}, status: response.status });
        return throwError(() => failure);
      }),
      tap(() => this.unsure.delete(name)),
    );
  }
}
