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
import { isRefusal, markUnanswered, mayBeDone, ToldElsewhere } from '@/core/server/failures';
import type { Common } from '@/core/server/types';

/** Milliseconds before each further try after a lost answer. What is only slow to arrive is found by the last one. */
const PAUSES = [500, 2000, 4000];
/** Milliseconds after which a last word that has overtaken another one is said again. */
const SURE = 2000;
/** Milliseconds. Whoever has waited for one answer in vain isn't kept waiting as long for the next. */
export const SHORT_TIMEOUT = 10_000;
/** Milliseconds by the clock. */
const A_MINUTE = 60_000;

export type Wish<Answer> = Pick<Common, 'record' | 'holds' | 'isLastWord' | 'isUpToNow'> & {
  /** Tells it from others for the record. */
  name: unknown;
  /** The record is read first, which takes an answer of its own. */
  isReadFirst?: boolean;
  /** Sent again it would be there twice. */
  isSentOnce?: boolean;
  /** After so many tries without an answer, each of which may have arrived. */
  send$: (tries: number) => Observable<Answer>;
};

type Waiting = Wish<any> & {
  /** When it was wished, or its line was last at work. */
  time: number;
  tries: number;
  isOnItsWay?: true;
  /** Why nobody knows yet whether it is done. */
  unsure?: unknown;
  answer: Subject<any>;
};
type Line = { wishes: Waiting[]; newer: Subject<Waiting>; end?: Promise<void> };

const newestWord = (wishes: Waiting[]) => wishes.findLastIndex(({ isLastWord }) => isLastWord);

const isTooOld = ({ holds, time }: Waiting) => holds !== 'always' && Date.now() - time > A_MINUTE;

/** A wish gets old while the phone sleeps, and not while it waits for others. */
const keepYoung = ({ wishes }: Line) => {
  for (const wish of wishes) if (!isTooOld(wish)) wish.time = Date.now();
};

/** Gives the answer, if there is one. A newer wish doesn't wait for long, and for what it outdates not at all. */
const send = (wish: Waiting, { wishes, newer }: Line) => {
  if (isTooOld(wish)) throw new Error('What was to be changed is too long ago');
  const { send$, isReadFirst, isSentOnce, tries } = wish;
  wish.isOnItsWay = true;
  const patience = isReadFirst ? 2 * SHORT_TIMEOUT : SHORT_TIMEOUT;
  const isNewest = wishes.at(-1) === wish;
  const overtaken$ = concat(
    isNewest ? EMPTY : of(patience),
    newer.pipe(map(({ isLastWord }) => (isLastWord ? 0 : patience))),
  ).pipe(
    mergeMap((pause) => (pause ? timer(pause) : of(0))),
    mergeMap(() => throwError(() => markUnanswered(new Error('A newer wish has taken its place')))),
  );
  const answer$ = send$(tries).pipe(
    map((value) => ({ value })),
    defaultIfEmpty(undefined),
  );
  return firstValueFrom(merge(answer$, isSentOnce ? EMPTY : overtaken$));
};

/** Ends with what it is a repeat of. At a sign-out both end without a word. */
export const toldElsewhere = (answers: Observable<unknown>): Observable<never> =>
  answers.pipe(
    catchError(() => of(undefined)),
    map(() => {
      throw new ToldElsewhere();
    }),
  );

/**
 * What is wished for one record leaves in the order of the wishes, each after the answer to the one before. The same once more
 * is no wish while the first is under way, and what gets no answer is sent again before anybody reads that it failed. Where a
 * newer wish is the last word, the older ones are sent only should that be refused.
 */
export class Lines {
  private lines = new Map<string, Line>();

  /** Begins when subscribed. Unsubscribing takes nothing back. */
  wish$<Answer>(wish: Wish<Answer>) {
    return new Observable<Answer>((subscriber) => {
      const line = this.lines.get(wish.record);
      const last = line?.wishes.at(-1);
      if (last && isEqual(last.name, wish.name) && !(wish.isUpToNow && last.isOnItsWay)) {
        return last.answer.pipe(toldElsewhere).subscribe(subscriber);
      }
      const waiting = { ...wish, time: Date.now(), tries: 0, answer: new Subject<Answer>() };
      const subscription = waiting.answer.subscribe(subscriber);
      if (line) {
        line.wishes.push(waiting);
        line.newer.next(waiting);
      } else {
        const begun: Line = { wishes: [waiting], newer: new Subject() };
        this.lines.set(wish.record, begun);
        begun.end = this.work(begun);
      }
      return subscription;
    });
  }

  /** Nobody hears of the answers any more. Settles when nothing waits that was wished before. */
  async leave() {
    const lines = [...this.lines.values()];
    this.lines = new Map();
    for (const { wishes } of lines) for (const { answer } of wishes) answer.complete();
    await Promise.all(lines.map(({ end }) => end));
  }

  private async work(line: Line) {
    const { wishes } = line;
    const [{ record }] = wishes;
    while (wishes.length) {
      keepYoung(line);
      const wish = wishes[newestWord(wishes)] ?? wishes[0];
      /** With it goes what it has outdated, unless the server has refused it. Gives that. */
      const leave = (isRefused = false) => {
        const place = wishes.indexOf(wish);
        const first = wish.isLastWord && !isRefused ? 0 : place;
        const outdated = wishes.splice(first, place + 1 - first).slice(0, -1);
        for (const { answer } of outdated) answer.error(new ToldElsewhere());
        return outdated;
      };
      try {
        const answer = await send(wish, line);
        const hasOvertaken = leave().some(({ isOnItsWay }) => isOnItsWay);
        if (answer) wish.answer.next(answer.value);
        wish.answer.complete();
        if (hasOvertaken && !wishes.length) await this.sayAgain(wish, line);
      } catch (failure) {
        const isRefused = isRefusal(failure);
        if (mayBeDone(failure)) wish.unsure = failure;
        if (!isRefused && newestWord(wishes) > wishes.indexOf(wish)) continue;
        if (!isRefused && !wish.isSentOnce && wish.tries < PAUSES.length && !isTooOld(wish)) {
          await firstValueFrom(timer(PAUSES[wish.tries]));
          wish.tries += 1;
          continue;
        }
        leave(isRefused);
        wish.answer.error(isRefused ? failure : (wish.unsure ?? failure));
      }
    }
    if (this.lines.get(record) === line) this.lines.delete(record);
  }

  /** What a last word has overtaken may reach the server after it. */
  private async sayAgain(wish: Waiting, line: Line) {
    await firstValueFrom(race(timer(SURE), line.newer));
    if (!line.wishes.length) await send(wish, line).catch(crashLogger.recordError);
  }
}
