import isEqual from 'fast-deep-equal';
import {
  catchError,
  defer,
  EMPTY,
  ignoreElements,
  mergeMap,
  Observable,
  of,
  Subject,
  tap,
  throwError,
  timer,
} from 'rxjs';
import { isRefusal } from '@/core/server/isRefusal';
import type { Headers, RequestFailure, RequestOptions, Result } from '@/core/server/RequestService';

export type Change = RequestOptions & {
  /**
   * What is changed, such as `goal 7`: its changes leave one after the other. It names all that one of them could undo of
   * another, and no more.
   */
  record: string;
  /** The codes with which the server refuses what is done already. */
  doneCodes?: number[];
  /** It reaches all that is there when it is sent, as "read" does: while it is on its way, the same once more is another wish. */
  isUpToNow?: boolean;
};

/** How the changes of a host are sent. */
export type Sender = {
  send$: (request: RequestOptions) => Observable<Result>;
  /** For somebody who has signed out, and hears no answer. */
  sendFor: (request: RequestOptions, headers: Headers) => Promise<unknown>;
};
type Wish = { change: Change; sender: Sender; answer: Subject<Result>; isOnItsWay: boolean };

/** Milliseconds before each further try after a lost answer. */
const PAUSES = [500, 2000];
/** Whoever has waited for one answer in vain isn't kept waiting as long for the next. */
const SHORT_TIMEOUT = 10_000;

const isDone = (failure: unknown, { doneCodes = [] }: Change) => {
  const { status, data } = (failure as RequestFailure).response ?? {};
  return [status, data?.code].some((code) => code !== undefined && doneCodes.includes(code));
};

const sendAllFor = async (wishes: Wish[], headers: Headers) => {
  for (const { change, sender } of wishes) await sender.sendFor(change, headers);
};

/**
 * Changes that come to the same whether they are done once or twice. The newest wish for a record is the last that the server
 * hears of it, the same wish once more is none while the first is under way, and what gets no answer is sent again before
 * anybody reads that it failed.
 */
export class Changes {
  private lines = new Map<string, Wish[]>();
  /** What has left and may be done, though no answer said so. */
  private readonly unsure = new Set<string>();

  /** Begins when subscribed. Unsubscribing takes nothing back. */
  change$(change: Change, sender: Sender) {
    return new Observable<Result>((subscriber) => {
      const line = this.lines.get(change.record) ?? [];
      const last = line.at(-1);
      const isSame = last && last.change.url === change.url && isEqual(last.change.body, change.body);
      if (isSame && !(change.isUpToNow && last.isOnItsWay)) {
        const end$ = last.answer.pipe(
          ignoreElements(),
          catchError(() => EMPTY),
        );
        return end$.subscribe(subscriber);
      }
      const wish = { change, sender, answer: new Subject<Result>(), isOnItsWay: false };
      const subscription = wish.answer.subscribe(subscriber);
      line.push(wish);
      this.lines.set(change.record, line);
      if (line.length === 1) this.sendFirst(line);
      return subscription;
    });
  }

  /** At a sign-out all that still waits leaves in the name of whoever wished it. */
  finish(headers: Headers) {
    const lines = [...this.lines.values()];
    this.lines = new Map();
    this.unsure.clear();
    for (const line of lines) {
      const wishes = line.splice(0);
      sendAllFor(
        wishes.filter(({ isOnItsWay }) => !isOnItsWay),
        headers,
      );
      for (const { answer } of wishes) answer.complete();
    }
  }

  private sendFirst(line: Wish[]) {
    const [wish] = line;
    const end = () => {
      if (line[0] !== wish) return;
      line.shift();
      if (line.length) this.sendFirst(line);
      else this.lines.delete(wish.change.record);
    };
    this.try$(wish, () => line[0] === wish).subscribe({
      next: (result) => wish.answer.next(result),
      error: (failure) => {
        end();
        wish.answer.error(failure);
      },
      complete: () => {
        end();
        wish.answer.complete();
      },
    });
  }

  private try$(wish: Wish, isWanted: () => boolean, tries = 0): Observable<Result> {
    const { record, doneCodes, isUpToNow, ...request } = wish.change;
    const name = JSON.stringify([request.url, request.body]);
    return defer(() => {
      wish.isOnItsWay = true;
      return wish.sender.send$(tries ? { timeout: SHORT_TIMEOUT, ...request } : request);
    }).pipe(
      tap(() => this.unsure.delete(name)),
      catchError((failure) => {
        wish.isOnItsWay = false;
        if (isRefusal(failure)) {
          if (this.unsure.delete(name) && isDone(failure, wish.change))
            return of({ data: {}, status: failure.response.status });
          return throwError(() => failure);
        }
        this.unsure.add(name);
        if (tries === PAUSES.length) return throwError(() => failure);
        return timer(PAUSES[tries]).pipe(mergeMap(() => (isWanted() ? this.try$(wish, isWanted, tries + 1) : EMPTY)));
      }),
    );
  }
}
