import isEqual from 'fast-deep-equal';
import {
  catchError,
  concat,
  defaultIfEmpty,
  EMPTY,
  firstValueFrom,
  map,
  merge,
  mergeMap,
  Observable,
  of,
  race,
  Subject,
  throwError,
  timer,
} from 'rxjs';
import { crashLogger } from '@/core/errors/crashLogger';
import { isMaybeApplied, isRefusal, markMaybeApplied, Superseded } from '@/core/server/failures';
import type { ChangeOptions } from '@/core/server/types';

/** Milliseconds before each retry of a change that got no response. */
const RETRY_PAUSES = [500, 2000, 4000];
/**
 * Milliseconds. After this time a change is sent once more, if an older change of the same record may have reached the
 * server after it.
 */
const RESEND_PAUSE = 2000;
/** Milliseconds. The timeout of a retry, and of a change that delays newer ones. It is short because the user is already waiting. */
export const SHORT_TIMEOUT = 10_000;
const A_MINUTE = 60_000;

export type QueuedChange<Answer> = Pick<
  ChangeOptions,
  'record' | 'validFor' | 'replacesPending' | 'affectsAllExisting'
> & {
  /** Two changes of the same record with equal names are duplicates. */
  name: unknown;
  /** The record is read before the change is sent, so each try takes two requests. */
  isReadFirst?: boolean;
  /** The queue doesn't retry the change, since a second request would add the record twice. */
  isSentOnce?: boolean;
  /** Sends the change. `tries` counts the earlier tries, each of which the server may have applied. */
  send$: (tries: number) => Observable<Answer>;
};

type PendingChange = QueuedChange<any> & {
  /** When the change was queued, or its queue last did something. */
  time: number;
  tries: number;
  isOnItsWay?: true;
  /** The failure of a try that the server may have applied. */
  unconfirmed?: unknown;
  answer: Subject<any>;
};
type ChangeQueue = { pending: PendingChange[]; added: Subject<PendingChange>; end?: Promise<void> };

const findLastReplacing = (pending: PendingChange[]) => pending.findLastIndex((change) => change.replacesPending);

const isTooOld = ({ validFor, time }: PendingChange) => validFor !== 'always' && Date.now() - time > A_MINUTE;

/**
 * Keeps pending changes from getting too old while the queue is working. A change is only dropped if its queue has
 * stood still for more than a minute, for example while the phone was asleep.
 */
const renewTimes = ({ pending }: ChangeQueue) => {
  for (const change of pending) if (!isTooOld(change)) change.time = Date.now();
};

/**
 * Sends the change and returns its response. If newer changes are in the queue, it waits for the response for a shorter
 * time. If one of them replaces this change, it stops waiting at once.
 */
const send = (change: PendingChange, { pending, added }: ChangeQueue) => {
  if (isTooOld(change)) throw new Error('The change was requested too long ago');
  const { send$, isReadFirst, isSentOnce, tries } = change;
  change.isOnItsWay = true;
  const patience = isReadFirst ? 2 * SHORT_TIMEOUT : SHORT_TIMEOUT;
  const isNewest = pending.at(-1) === change;
  const overtaken$ = concat(
    isNewest ? EMPTY : of(patience),
    added.pipe(map(({ replacesPending }) => (replacesPending ? 0 : patience))),
  ).pipe(
    mergeMap((pause) => (pause ? timer(pause) : of(0))),
    mergeMap(() => throwError(() => markMaybeApplied(new Error('A newer change has replaced this one')))),
  );
  const answer$ = send$(tries).pipe(
    map((value) => ({ value })),
    defaultIfEmpty(undefined),
  );
  return firstValueFrom(merge(answer$, isSentOnce ? EMPTY : overtaken$));
};

/**
 * The result of a change that duplicates another one. Fails with `Superseded` when the other one has ended, because
 * that one reports the result.
 */
export const endAsSuperseded = (answers: Observable<unknown>): Observable<never> =>
  answers.pipe(
    catchError(() => of(undefined)),
    map(() => {
      throw new Superseded();
    }),
  );

/**
 * One queue of changes for each record. Changes are sent in order, each after the response to the one before. A duplicate of the
 * last pending change is ignored. A change without a response is retried before it fails. If a newer change replaces the pending
 * ones (`replacesPending`), they are sent only if the server refuses it.
 */
export class ChangeQueues {
  private queues = new Map<string, ChangeQueue>();

  /** Queues the change when subscribed. Unsubscribing doesn't cancel it. */
  enqueue$<Answer>(change: QueuedChange<Answer>) {
    return new Observable<Answer>((subscriber) => {
      const queue = this.queues.get(change.record);
      const last = queue?.pending.at(-1);
      if (last && isEqual(last.name, change.name) && !(change.affectsAllExisting && last.isOnItsWay)) {
        return last.answer.pipe(endAsSuperseded).subscribe(subscriber);
      }
      const next = { ...change, time: Date.now(), tries: 0, answer: new Subject<Answer>() };
      const subscription = next.answer.subscribe(subscriber);
      if (queue) {
        queue.pending.push(next);
        queue.added.next(next);
      } else {
        const started: ChangeQueue = { pending: [next], added: new Subject() };
        this.queues.set(change.record, started);
        started.end = this.run(started);
      }
      return subscription;
    });
  }

  /**
   * Call it at a sign-out. The queued changes are still sent, but their callers don't get the responses any more.
   * Resolves when all of these changes have been sent.
   */
  async leave() {
    const queues = [...this.queues.values()];
    this.queues = new Map();
    for (const { pending } of queues) for (const { answer } of pending) answer.complete();
    await Promise.all(queues.map(({ end }) => end));
  }

  private async run(queue: ChangeQueue) {
    const { pending } = queue;
    const [{ record }] = pending;
    while (pending.length) {
      renewTimes(queue);
      const change = pending[findLastReplacing(pending)] ?? pending[0];
      /**
       * Removes the change from the queue. Unless the server has refused it, also removes and returns the changes that it
       * replaces.
       */
      const remove = (isRefused = false) => {
        const place = pending.indexOf(change);
        const first = change.replacesPending && !isRefused ? 0 : place;
        const replaced = pending.splice(first, place + 1 - first).slice(0, -1);
        for (const { answer } of replaced) answer.error(new Superseded());
        return replaced;
      };
      try {
        const answer = await send(change, queue);
        const hasOvertaken = remove().some(({ isOnItsWay }) => isOnItsWay);
        if (answer) change.answer.next(answer.value);
        change.answer.complete();
        if (hasOvertaken && !pending.length) await this.resend(change, queue);
      } catch (failure) {
        const isRefused = isRefusal(failure);
        if (isMaybeApplied(failure)) change.unconfirmed = failure;
        if (!isRefused && findLastReplacing(pending) > pending.indexOf(change)) continue;
        if (!isRefused && !change.isSentOnce && change.tries < RETRY_PAUSES.length && !isTooOld(change)) {
          await firstValueFrom(timer(RETRY_PAUSES[change.tries]));
          change.tries += 1;
          continue;
        }
        remove(isRefused);
        change.answer.error(isRefused ? failure : (change.unconfirmed ?? failure));
      }
    }
    if (this.queues.get(record) === queue) this.queues.delete(record);
  }

  /**
   * Sends a change once more if it has replaced one that was already sent: the older change may reach the server later
   * and overwrite it.
   */
  private async resend(change: PendingChange, queue: ChangeQueue) {
    await firstValueFrom(race(timer(RESEND_PAUSE), queue.added));
    if (!queue.pending.length) await send(change, queue).catch(crashLogger.recordError);
  }
}
