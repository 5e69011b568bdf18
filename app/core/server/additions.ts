import { defer, EMPTY, firstValueFrom, from, map, mergeMap, type Observable, of, timer } from 'rxjs';
import { crashLogger } from '@/core/errors/crashLogger';
import { endAsSuperseded } from '@/core/server/changeQueues';
import { appConstants } from '@/core/server/constants';
import { isMaybeApplied, isRefusal } from '@/core/server/failures';
import type { Lookup, RequestOptions } from '@/core/server/types';
import { sha1 } from '@/platform/files/names';
import { storage } from '@/platform/storage/storage';

const PREFIX = '@sent:';
/**
 * Milliseconds in a day. If a response gets lost and the user presses the button again within this time, the record
 * isn't added twice. A later press adds a new record.
 */
const LONGEST = 86_400_000;
/** Milliseconds. Within this time after a lost response, even a slow server has usually added the record. */
const SLOW = 4000;
type Sent = {
  time: number;
  marks: unknown[];
  /** True while the app waits for the response. If it is still true after a restart, the app was killed while it waited. */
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

/**
 * Logs a storage error and goes on. What is stored about a request is only needed if the app is killed: without it, the
 * record could then be added twice.
 */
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
 * Adds each record only once, even if the response gets lost, the app is killed or the user presses the button again.
 * The details of a request are stored on the device before it is sent. If no response arrives, the server is asked
 * whether it has the record. If that fails, too, the request isn't repeated. A second press counts as a repetition only
 * on the same screen: a user who has left the screen can add an equal record. A form that opens again with its old
 * entries counts as the same screen.
 */
export class Additions {
  /** Returns the screen on which the form's entries were first saved, or else the screen in front. Set by `root/`. */
  getPlace: (form?: string) => string | undefined = () => undefined;
  private underWay = new Map<string, Promise<{ answer: any } | undefined>>();

  nameOf(
    { url, body }: RequestOptions,
    { duplicateKey = body, maybeAdded }: Pick<Lookup<unknown>, 'duplicateKey' | 'maybeAdded'>,
    form?: string,
  ) {
    // Normally a second press only counts as a repeat on the same screen. But callers that set `maybeAdded` keep a
    // record until the server has it, and may retry from any screen. So ignore the screen for them.
    const place = maybeAdded === undefined ? this.getPlace(form) : undefined;
    return JSON.stringify([place, url, duplicateKey]);
  }

  add$<Answer, Mark>(name: string, look: Lookup<Answer, Mark>, send$: () => Observable<Answer>) {
    return defer((): Observable<Answer> => {
      const same = this.underWay.get(name);
      if (same) return from(same).pipe(endAsSuperseded);
      const added = this.add(name, look, send$).finally(() => {
        if (this.underWay.get(name) === added) this.underWay.delete(name);
      });
      this.underWay.set(name, added);
      return from(added).pipe(mergeMap((result) => (result ? of(result.answer) : EMPTY)));
    });
  }

  /**
   * Call it at a sign-out. Deletes what is stored about sent requests, and resolves as soon as all pending additions
   * have ended.
   */
  async leave() {
    const underWay = [...this.underWay.values()];
    this.underWay = new Map();
    const sent = (await storage.keys()).filter((key) => key.startsWith(PREFIX));
    if (sent.length) await storage.remove(...sent);
    await Promise.allSettled(underWay);
  }

  private async add<Answer, Mark>(
    name: string,
    { find$, mark, isShown, maybeAdded }: Lookup<Answer, Mark>,
    send$: () => Observable<Answer>,
  ): Promise<{ answer: Answer } | undefined> {
    const { underWay } = this;
    const key = PREFIX + (await sha1(name));
    const note = async (sent: Sent) => {
      // Store the note only if the user is still signed in: after a sign-out, none of the user's data may stay on the
      // device.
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

    const isKept = maybeAdded !== undefined;
    const before = readSent(await storage.get(key).catch(ignore));
    const known = before.marks as Mark[];
    const isSettled = (isKept && !before.isUnderWay) || known.some((one) => isShown?.(one));
    const earlier = isSettled ? [] : known;
    const marks = mark === undefined && earlier.length ? earlier : [...earlier, mark as Mark];
    const sought = maybeAdded ? marks : earlier;
    // The server may still be handling a request that was sent before the app was killed. So look for its record until
    // the request would have timed out.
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
    // If this lookup fails, the server may still have applied the earlier request. So mark the failure as
    // `maybeApplied`.
    const there = await lookBefore().catch((failure) => fail(Object.assign(failure, { maybeApplied: true })));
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
      if (!there && isMaybeApplied(failure)) {
        // A slow server may still be adding the record, so wait and look for it again.
        await rest();
        there = await look(marks).catch(ignore);
      }
      if (there) return there;
      await (isKept ? forget() : note(sent));
      throw failure;
    }
  }
}
