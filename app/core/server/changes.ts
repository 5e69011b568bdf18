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
import { ChangedMeanwhile, isRefusal, markUnanswered, mayBeDone, NotThere } from '@/core/server/failures';
import { findReplaced, holdsMore, layOver } from '@/core/server/layOver';
import { SHORT_TIMEOUT } from '@/core/server/lines';
import type { RequestService } from '@/core/server/RequestService';
import type { Edit, EditedChange, Removal, RequestFailure, RequestOptions, Result } from '@/core/server/types';
import { strings } from '@/core/strings/strings';

const NOT_FOUND = 404;
const NOTHING_LEFT: Result = { data: {}, status: 200 };

/** Tells a wish from others for the same record. */
export const nameOf = (change: Pick<Removal, 'url' | 'body'> & { edit?: unknown; wish?: unknown }) => {
  const { url, body, edit, wish } = change;
  if (typeof edit === 'function') return [url, wish ?? Symbol('a wish of its own')];
  return [url, edit ? [edit, wish] : body];
};

const asItIs = (edit: Edit<any>) => edit;

/**
 * Lays an edit over what is read for each try. A try without an answer may have arrived. So whatever differs from what was
 * read for it is as new as the edit, or newer: from the second try on that wins, and the edit fills in the rest. What doesn't
 * leave after all is no try, so whoever sends it says so.
 */
const createLayer = ({ edit, keys, align = asItIs, mayBeDone }: EditedChange<any>) => {
  let last: Edit<any> | undefined = mayBeDone && typeof edit === 'object' ? edit : undefined;
  return (latest: any) => {
    const given = last ?? (typeof edit === 'function' ? { seen: latest, edited: edit(latest) } : edit);
    const { seen, edited } = align(given, latest);
    const laid = last ? layOver(seen, latest, edited, keys) : layOver(seen, edited, latest, keys);
    const leave = () => {
      last = { seen: latest, edited: laid };
    };
    return { laid, leave };
  };
};

/**
 * Finds the texts that others have written anew where the user has changed them, too. Once they have read those, theirs may take
 * their place.
 */
const findUnread = (change: EditedChange<any>, latest: any, readTexts: Set<string>) => {
  const { record, edit, texts, keys, align = asItIs } = change;
  if (typeof edit === 'function') return [];
  const { seen, edited } = align(edit, latest);
  return findReplaced(seen, edited, latest, keys).flatMap(([name, value]) => {
    const text = JSON.stringify([record, name, value]);
    if (!texts?.includes(name) || readTexts.has(text)) return [];
    readTexts.add(text);
    return [value];
  });
};

type Way = {
  /** Asks in the name of whoever wished the change. */
  ask$: <Answer>(run$: (own: RequestService) => Observable<Answer>) => Observable<Answer>;
  write$: (request: RequestOptions) => Observable<Result>;
  /** It takes away what may be gone by now. */
  isRemoval?: boolean;
  /** Names of changes that have left and may be done, though no answer said so. */
  unsure: Set<string>;
  readTexts: Set<string>;
};

/** Reads the record, and gives what is to be sent. Nothing where nothing is left to do. */
const createBody$ = (change: Extract<Removal, { read$: unknown }>, { ask$, readTexts }: Way) => {
  const { seen = {}, unseen } = change;
  const lay = change.edit && createLayer(change);
  const toBody$ = (latest: any, own: RequestService): Observable<unknown> => {
    if (change.when?.(latest) === false) return of(undefined);
    if (Object.entries(seen).some(([name, value]) => holdsMore(value, latest[name])))
      throw new ChangedMeanwhile(latest, change.tell?.(latest));
    const unread = change.edit ? findUnread(change, latest, readTexts) : [];
    if (unread.length) {
      const written = unread.filter((text) => typeof text === 'string' && text !== '') as string[];
      throw new ChangedMeanwhile(latest, written.length ? strings.dialogs.rewrittenMeanwhile(...written) : undefined);
    }
    const { laid, leave } = lay?.(latest) ?? { laid: latest };
    const found = unseen?.(latest, laid, own);
    return (isObservable(found) ? found : of(found)).pipe(
      map((news) => {
        if (news) throw new ChangedMeanwhile(latest, change.tell?.(latest), news);
        leave?.();
        return change.edit ? change.body(laid, own) : change.body;
      }),
    );
  };
  return ask$(change.read$).pipe(
    throwIfEmpty(() => new NotThere()),
    mergeMap((latest) => ask$((own) => toBody$(latest, own))),
  );
};

/** Gives a function that sends a change, given how often that was tried. It comes to the same whether it is done once or twice. */
export const createSender = (change: Removal, way: Way) => {
  const { write$, isRemoval, unsure } = way;
  const { url, doneCodes = [] } = change;
  const name = JSON.stringify([change.record, nameOf(change)]);
  const body$ = change.read$ && createBody$(change, way);
  // A refusal may come as a code in a good answer, too.
  const isDone = ({ status, data }: NonNullable<RequestFailure['response']>) =>
    [...(isRemoval ? [NOT_FOUND] : []), ...(unsure.has(name) ? doneCodes : [])].some(
      (done) => done === status || done === data?.code,
    );
  return (tries: number): Observable<Result> => {
    // After a lost answer nobody waits as long as before.
    const options = tries ? { timeout: SHORT_TIMEOUT } : {};
    const send$ = (body: unknown) =>
      write$({ url, body, ...options }).pipe(
        tap({
          next: () => unsure.delete(name),
          error: (failure) => {
            const hasLeft = failure.response !== undefined || mayBeDone(failure);
            if (hasLeft && !isRefusal(failure)) unsure.add(name);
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
          unsure.delete(name);
          return of({ data: {}, status: response.status });
        }
        // Without a look at the record an earlier try is as uncertain as before.
        return throwError(() => (unsure.has(name) ? markUnanswered(failure) : failure));
      }),
    );
  };
};
