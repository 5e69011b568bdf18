import { defer, EMPTY, firstValueFrom, from, map, mergeMap, type Observable, of, timer } from 'rxjs';
import { crashLogger } from '@/core/errors/crashLogger';
import { isRefusal, mayBeDone } from '@/core/server/failures';
import { toldElsewhere } from '@/core/server/lines';
import type { Look, RequestOptions } from '@/core/server/types';
import { sha1 } from '@/platform/files/names';
import { storage } from '@/platform/storage/storage';

const PREFIX = '@sent:';
/** A day later nobody presses again because of a lost answer. */
const LONGEST = 86_400_000;
/** Milliseconds after a lost answer within which most of what was sent has arrived. */
const SLOW = 4000;
type Sent = { time: number; marks: unknown[] };

const readSent = (text: string | null) => {
  try {
    const { time, marks }: Sent = JSON.parse(text ?? '');
    return Date.now() - time < LONGEST ? marks : [];
  } catch {
    return [];
  }
};

/** Without the note only a kill could double something. */
const ignore = (error: unknown) => {
  crashLogger.recordError(error);
  return null;
};

const fail = (failure: unknown): never => {
  throw failure;
};

const firstOf = <Value>(values: Observable<Value>) => firstValueFrom(values, { defaultValue: undefined });

/**
 * Adds everything once, although its answer may get lost, the app be killed and the user press again. Before the request
 * leaves, the device notes that it was sent. As long as no answer has settled that, the server is asked whether the thing is
 * there: at once, so that nobody reads of a failure that was none, and again before it is sent once more. If that can't be
 * answered, nothing is sent.
 *
 * A wish belongs to the screen on which it was made: whoever has left that, and wants the same later on, wants one more. A
 * form that comes back after a kill is still the same screen.
 */
export class Additions {
  /** The screen in front. The assembly knows it. */
  getPlace: () => string | undefined = () => undefined;
  private underWay = new Map<string, Promise<{ answer: any } | undefined>>();

  nameOf({ url, body }: RequestOptions, { wish = body }: Pick<Look<unknown>, 'wish'>) {
    return JSON.stringify([this.getPlace(), url, wish]);
  }

  add$<Answer, Mark>(name: string, look: Look<Answer, Mark>, send$: () => Observable<Answer>) {
    return defer((): Observable<Answer> => {
      const same = this.underWay.get(name);
      if (same) return from(same).pipe(toldElsewhere);
      const added = this.add(name, look, send$).finally(() => {
        if (this.underWay.get(name) === added) this.underWay.delete(name);
      });
      this.underWay.set(name, added);
      return from(added).pipe(mergeMap((result) => (result ? of(result.answer) : EMPTY)));
    });
  }

  /** The next user's wishes are their own. Settles when those of the last one have been carried out. */
  async leave() {
    const underWay = [...this.underWay.values()];
    this.underWay = new Map();
    const sent = (await storage.keys()).filter((key) => key.startsWith(PREFIX));
    if (sent.length) await storage.remove(...sent);
    await Promise.allSettled(underWay);
  }

  private async add<Answer, Mark>(
    name: string,
    { find$, mark, isShown, mayBeThere }: Look<Answer, Mark>,
    send$: () => Observable<Answer>,
  ): Promise<{ answer: Answer } | undefined> {
    const isNoted = mayBeThere === undefined;
    const key = PREFIX + (await sha1(name));
    const settle = async () => isNoted && storage.remove(key).catch(ignore);
    const look = async (marks: Mark[]) => {
      for (const one of marks) {
        const answer = await firstOf(find$(one));
        if (answer === undefined) continue;
        await settle();
        return { answer };
      }
    };

    const known = isNoted ? (readSent(await storage.get(key).catch(ignore)) as Mark[]) : [];
    const earlier = known.some((one) => isShown?.(one)) ? [] : known;
    const marks = [...earlier, mark as Mark];
    // What was sent before is no more known to have failed than it was.
    const there = await look(mayBeThere ? marks : earlier).catch((failure) =>
      fail(Object.assign(failure, { mayBeDone: true })),
    );
    if (there) return there;
    if (isNoted) await storage.set(key, JSON.stringify({ time: Date.now(), marks } satisfies Sent)).catch(ignore);
    try {
      const result = await firstOf(send$().pipe(map((answer) => ({ answer }))));
      await settle();
      return result;
    } catch (failure) {
      if (isRefusal(failure)) {
        await settle();
        throw failure;
      }
      const arrived = await look(marks).catch(ignore);
      if (arrived || !mayBeDone(failure)) return arrived ?? fail(failure);
      // A slow server may only be about to do it.
      await firstValueFrom(timer(SLOW));
      return (await look(marks).catch(ignore)) ?? fail(failure);
    }
  }
}
