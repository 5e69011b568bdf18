import isEqual from 'fast-deep-equal';
import { dayjs } from '@/common/dates/dayjs';
import type { Noted as OnDevice } from '@/core/server/types';
import { toCents } from '@/feature/purchases/makePayment/amount';
import { storage } from '@/platform/storage/storage';
import { tabs } from '@/platform/tabs/tabs';

/** A payment that the club was asked for. As long as it isn't settled, nobody knows whether money has gone out. */
export type PaymentNote = {
  /** In dollars; 0 for what is free. */
  amount: number;
  /** When it was sent, in ISO form. */
  time: string;
  /** What the club's books said before: see `readBooks$`. */
  before: Books;
  /** What was bought, as far as the club's books name it. */
  name?: string;
  /** The subjects of other payments that it may pay for as well. */
  also?: string[];
  /** The member wants to pay once more, unless it has gone through by then. */
  mayRepeat?: true;
  /** When it was settled, in ISO form: whoever pressed before that, in another tab, didn't know. */
  paid?: string;
};
/** A payment that lies on the device. Whatever charges somebody asks for it, so that nothing is sent that isn't noted. */
export type Noted = PaymentNote & OnDevice;
/** What each of the club's records says: how many it lists, else its text. Nothing of those that couldn't be read. */
export type Books = (number | string | null)[];

/** What a payment is for, and what else would pay for that or for a part of it. */
export type Aim = { subject: string; also?: string[] };
export type KnownNote = { subject: string; note: PaymentNote };

/** A day later it's in the club's books or was never made, and whoever pays again means something new. */
export const isRecent = ({ time }: PaymentNote) => dayjs().diff(time, 'day') < 1;

/** The lists can't tell it from another payment of the same amount. */
const withoutLists = (note: PaymentNote): PaymentNote => ({
  ...note,
  before: note.before.map((said) => (typeof said === 'number' ? null : said)),
});

const isNote = (stored: Partial<PaymentNote> | null): stored is PaymentNote =>
  typeof stored?.amount === 'number' && dayjs(stored.time ?? '').isValid() && Array.isArray(stored.before);

const parse = (text: string) => {
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
};

/** Browser tabs share the notes. Each change takes a moment only, so no tab waits for another one's payment. */
const inTurn = <Result>(work: () => Promise<Result>) => tabs.inTurn('payments', work);

/**
 * The payments of one member that aren't settled, by what they are for. They lie in storage by themselves and not in the
 * store: each is written before its request leaves, and outlives a kill, a restart and a sign-out.
 */
export const notesOf = (userID: number) => {
  const place = `@payment:${userID}:`;
  const keyOf = (subject: string) => place + subject;
  const writeAt = (key: string, note: PaymentNote) => storage.set(key, JSON.stringify(note));
  const readAt = async (key: string): Promise<PaymentNote | null> => {
    const text = await storage.get(key);
    if (!text) return null;
    const stored = parse(text);
    if (isNote(stored)) return stored;
    // There was one, and that is all that is known. It is kept, so that the question about it can be answered.
    const note = { amount: 0, time: new Date().toISOString(), before: [] };
    await writeAt(key, note);
    return note;
  };
  const readAll = async () => {
    const all: KnownNote[] = [];
    for (const key of await storage.keys()) {
      const note = key.startsWith(place) && (await readAt(key));
      if (note) all.push({ subject: key.slice(place.length), note });
    }
    return all;
  };

  /** All that is noted of the aim, whatever is paid for by the same subject first. */
  const find = async ({ subject, also = [] }: Aim) => {
    const aims = [subject, ...also];
    const isMeant = (one: KnownNote) => [one.subject, ...(one.note.also ?? [])].some((aim) => aims.includes(aim));
    const found = (await readAll()).filter(isMeant);
    return found.sort((one, other) => Number(other.subject === subject) - Number(one.subject === subject));
  };

  const put = async (subject: string, note: PaymentNote) => {
    let written = note;
    for (const { subject: another, note: other } of await readAll()) {
      if (another === subject) continue;
      if (other.paid) {
        if (!isRecent(other)) await storage.remove(keyOf(another));
        continue;
      }
      if (toCents(other.amount) !== toCents(note.amount)) continue;
      await writeAt(keyOf(another), withoutLists(other));
      if (isRecent(other)) written = withoutLists(note);
    }
    await writeAt(keyOf(subject), written);
    return written as Noted;
  };

  return {
    find,
    /** The one that isn't settled, if there is one. */
    read: async (subject: string) => {
      const note = await readAt(keyOf(subject));
      return note?.paid ? null : note;
    },
    write: (subject: string, note: PaymentNote) => inTurn(() => put(subject, note)),
    remove: (subject: string) => storage.remove(keyOf(subject)),

    /** Notes it, unless somebody has paid in another tab since `known` was found. */
    begin: (aim: Aim, note: PaymentNote, known: KnownNote[]) =>
      inTurn(async () => (isEqual(await find(aim), known) ? put(aim.subject, note) : null)),

    /** Puts something in the place of this very note, or nothing. Gives what lay there before. */
    replace: ({ subject, note }: KnownNote, change: (now: PaymentNote) => PaymentNote | null) =>
      inTurn(async () => {
        const now = await readAt(keyOf(subject));
        if (now?.time !== note.time) return now;
        const next = change(now);
        if (!next) await storage.remove(keyOf(subject));
        else if (next.time === now.time) await writeAt(keyOf(subject), next);
        else await put(subject, next);
        return now;
      }),
  };
};
