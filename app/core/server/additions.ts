import { defer, EMPTY, firstValueFrom, from, map, mergeMap, type Observable, of, timer } from 'rxjs';
import { crashLogger } from '@/core/errors/crashLogger';
import { appConstants } from '@/core/server/constants';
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
type Sent = {
  time: number;
  marks: unknown[];
  /** Nothing was heard of it. Found on the device, it says that the app has ended meanwhile. */
  isUnderWay?: boolean;
};

const nothingSent: Sent = { time: 0, marks: [] };
const readSent = (text: string | null) => {
  try {
    const sent: Sent = JSON.parse(text ?? '');
    return Date.now() - sent.time < LONGEST ? sent : nothingSent;
  } catch {
    return nothingSent;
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

const rest = () => firstValueFrom(timer(SLOW));

const firstOf = <Value>(values: Observable<Value>) => firstValueFrom(values, { defaultValue: undefined });

/**
 * Adds everything once, although its answer may get lost, the app be killed and the user press again. Before the request
 * leaves, the device notes that it was sent. As long as no answer has settled that, the server is asked whether the thing is
 * there: at once, so that nobody reads of a failure that was none, and again before it is sent once more. If that can't be
 * answered, nothing is sent. What the app has ended under can still arrive: it is looked for until a request's time is over.
 *
 * A wish belongs to the screen on which it was made: whoever has left that, and wants the same later on, wants one more. A
 * form that comes back after a kill is still the same screen. So is one that opens again with what was entered before.
 */
export class Additions {
  /** The screen on which a form was first saved with its entries, or else the one in front. The assembly knows it. */
  getPlace: (form?: string) => string | undefined = () => undefined;
  private underWay = new Map<string, Promise<{ answer: any } | undefined>>();

  nameOf(
    { url, body }: RequestOptions,
    { wish = body, mayBeThere }: Pick<Look<unknown>, 'wish' | 'mayBeThere'>,
    form?: string,
  ) {
    // What is kept until it has arrived is sent again from anywhere.
    const place = mayBeThere === undefined ? this.getPlace(form) : undefined;
    return JSON.stringify([place, url, wish]);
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
    const { underWay } = this;
    const key = PREFIX + (await sha1(name));
    const note = async (sent: Sent) => {
      // Of who has signed out nothing stays on the device.
      if (this.underWay === underWay) await storage.set(key, JSON.stringify(sent)).catch(ignore);
    };
    const forget = () => storage.remove(key).catch(ignore);
    const look = async (marks: Mark[]) => {
      for (const one of marks) {
        const answer = await firstOf(find$(one));
        if (answer === undefined) continue;
        await forget();
        return { answer };
      }
    };

    const isKept = mayBeThere !== undefined;
    const before = readSent(await storage.get(key).catch(ignore));
    const known = before.marks as Mark[];
    const isSettled = (isKept && !before.isUnderWay) || known.some((one) => isShown?.(one));
    const earlier = isSettled ? [] : known;
    const marks = mark === undefined && earlier.length ? earlier : [...earlier, mark as Mark];
    const sought = mayBeThere ? marks : earlier;
    // The server may still be at what has left an app that ended since.
    const sentAt = Math.min(before.time, Date.now());
    const arrivesUntil = before.isUnderWay && sought.length ? sentAt + appConstants.RequestTimeout : 0;
    const lookBefore = async () => {
      for (;;) {
        const isLast = Date.now() >= arrivesUntil;
        const there = await look(sought);
        if (there || isLast) return there;
        await rest();
      }
    };
    // What was sent before is no more known to have failed than it was.
    const there = await lookBefore().catch((failure) => fail(Object.assign(failure, { mayBeDone: true })));
    if (there) return there;

    const sent = { time: Date.now(), marks };
    await note({ ...sent, isUnderWay: true });
    try {
      const result = await firstOf(send$().pipe(map((answer) => ({ answer }))));
      await forget();
      return result;
    } catch (failure) {
      if (isRefusal(failure)) {
        await forget();
        throw failure;
      }
      let there = await look(marks).catch(ignore);
      if (!there && mayBeDone(failure)) {
        // A slow server may only be about to do it.
        await rest();
        there = await look(marks).catch(ignore);
      }
      if (there) return there;
      await (isKept ? forget() : note(sent));
      throw failure;
    }
  }
}
