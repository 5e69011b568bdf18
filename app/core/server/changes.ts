import {
  catchError,
  identity,
  isObservable,
  map,
  mergeMap,
  type Observable,
  of,
  tap,
  throwError,
  throwIfEmpty,
  timeout,
} from 'rxjs';
import { SHORT_TIMEOUT } from '@/core/server/changeQueues';
import { ChangedMeanwhile, isMaybeApplied, isRefusal, markMaybeApplied, NotThere } from '@/core/server/failures';
import { findConflicts, hasNewContent, mergeEdit } from '@/core/server/mergeEdit';
import type { RequestService } from '@/core/server/RequestService';
import type { Edit, EditedChange, Removal, RequestFailure, RequestOptions, Result } from '@/core/server/types';
import { strings } from '@/core/strings/strings';

const NOT_FOUND = 404;
const NOTHING_LEFT: Result = { data: {}, status: 200 };

/** Returns a value that is equal for two changes if the second one duplicates the first. */
export const nameOf = (change: Pick<Removal, 'url' | 'body'> & { edit?: unknown; duplicateKey?: unknown }) => {
  const { url, body, edit, duplicateKey } = change;
  if (typeof edit === 'function') return [url, duplicateKey ?? Symbol('never a duplicate')];
  return [url, edit ? [edit, duplicateKey] : body];
};

const unchanged = (edit: Edit<any>) => edit;

/**
 * Returns a function that merges the user's edit into the record that was read for a try. From the second try on, the
 * server may have applied the edit already. So values that have changed on the server since the last try are kept, and
 * the edit only fills in the rest. Call `markSent` when the merged record is sent: otherwise it doesn't count as a try.
 */
const createMerger = ({ edit, keys, align = unchanged, maybeApplied }: EditedChange<any>) => {
  let last: Edit<any> | undefined = maybeApplied && typeof edit === 'object' ? edit : undefined;
  return (latest: any) => {
    const given = last ?? (typeof edit === 'function' ? { seen: latest, edited: edit(latest) } : edit);
    const { seen, edited } = align(given, latest);
    const merged = last ? mergeEdit(seen, latest, edited, keys) : mergeEdit(seen, edited, latest, keys);
    const markSent = () => {
      last = { seen: latest, edited: merged };
    };
    return { merged, markSent };
  };
};

/**
 * Returns the texts of others that the edit would overwrite and that the user hasn't read yet. Each text is only
 * returned once: after the user has been shown it, the edit may overwrite it.
 */
const findUnread = (change: EditedChange<any>, latest: any, readTexts: Set<string>) => {
  const { record, edit, texts, keys, align = unchanged } = change;
  if (typeof edit === 'function') return [];
  const { seen, edited } = align(edit, latest);
  return findConflicts(seen, edited, latest, keys).flatMap(([name, value]) => {
    const text = JSON.stringify([record, name, value]);
    if (!texts?.includes(name) || readTexts.has(text)) return [];
    readTexts.add(text);
    return [value];
  });
};

type ChangeTools = {
  /** Sends a read request with the token of the user who made the change. */
  ask$: <Answer>(run$: (own: RequestService) => Observable<Answer>) => Observable<Answer>;
  write$: (request: RequestOptions) => Observable<Result>;
  /** The change removes a record, so "not found" counts as done. */
  isRemoval?: boolean;
  /** The changes that were sent and got no response, each as a text. Equal changes have the same text. */
  unconfirmed: Set<string>;
  readTexts: Set<string>;
};

/** Reads the record and emits the body to send, or `undefined` if there is nothing to send. */
const createBody$ = (change: Extract<Removal, { read$: unknown }>, { ask$, readTexts }: ChangeTools) => {
  const { seen = {}, findUnseen } = change;
  const merge = change.edit && createMerger(change);
  const toBody$ = (latest: any, own: RequestService): Observable<unknown> => {
    if (change.when?.(latest) === false) return of(undefined);
    if (Object.entries(seen).some(([name, value]) => hasNewContent(value, latest[name])))
      throw new ChangedMeanwhile(latest, change.describeChange?.(latest));
    const unread = change.edit ? findUnread(change, latest, readTexts) : [];
    if (unread.length) {
      const written = unread.filter((text) => typeof text === 'string' && text !== '') as string[];
      throw new ChangedMeanwhile(latest, written.length ? strings.dialogs.rewrittenMeanwhile(...written) : undefined);
    }
    const { merged, markSent } = merge?.(latest) ?? { merged: latest };
    const found = findUnseen?.(latest, merged, own);
    return (isObservable(found) ? found : of(found)).pipe(
      map((unseen) => {
        if (unseen) throw new ChangedMeanwhile(latest, change.describeChange?.(latest), unseen);
        markSent?.();
        return change.edit ? change.body(merged, own) : change.body;
      }),
    );
  };
  return ask$(change.read$).pipe(
    throwIfEmpty(() => new NotThere()),
    mergeMap((latest) => ask$((own) => toBody$(latest, own))),
  );
};

/** Returns the function that sends the change. Its argument is the number of earlier tries. */
export const createSender = (change: Removal, tools: ChangeTools) => {
  const { write$, isRemoval, unconfirmed } = tools;
  const { url, alreadyDoneCodes = [] } = change;
  const name = JSON.stringify([change.record, nameOf(change)]);
  const body$ = change.read$ && createBody$(change, tools);
  // The server can refuse a change with the HTTP status 200 and an error code in the response.
  const isDone = ({ status, data }: NonNullable<RequestFailure['response']>) =>
    [...(isRemoval ? [NOT_FOUND] : []), ...(unconfirmed.has(name) ? alreadyDoneCodes : [])].some(
      (done) => done === status || done === data?.code,
    );
  return (tries: number): Observable<Result> => {
    // A retry has a short timeout, because the user has already waited for the first response.
    const options = tries ? { timeout: SHORT_TIMEOUT } : {};
    const send$ = (body: unknown) =>
      write$({ url, body, ...options }).pipe(
        tap({
          next: () => unconfirmed.delete(name),
          error: (failure) => {
            const hasLeft = failure.response !== undefined || isMaybeApplied(failure);
            if (hasLeft && !isRefusal(failure)) unconfirmed.add(name);
          },
        }),
      );
    const sent$ = body$
      ? body$.pipe(
          tries ? timeout(SHORT_TIMEOUT) : identity,
          mergeMap((sent) =>
            sent === undefined ? of(NOTHING_LEFT) : send$(sent).pipe(map((one) => ({ ...one, sent }))),
          ),
        )
      : send$(change.body);
    return sent$.pipe(
      catchError((failure) => {
        const { response } = failure as RequestFailure;
        if (isRefusal(failure) && response && isDone(response)) {
          unconfirmed.delete(name);
          return of({ data: {}, status: response.status });
        }
        // This try has failed, but the server may have applied an earlier one that got no response. So mark the
        // failure.
        return throwError(() => (unconfirmed.has(name) ? markMaybeApplied(failure) : failure));
      }),
    );
  };
};
