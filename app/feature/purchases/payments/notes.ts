import { dayjs } from '@/common/dates/dayjs';
import { toCents } from '@/feature/purchases/makePayment/amount';
import { storage } from '@/platform/storage/storage';

/** A payment that the club was asked for. As long as it isn't settled, nobody knows whether money has gone out. */
export type PaymentNote = {
  /** In dollars; 0 for what is free. */
  amount: number;
  /** When it was sent, in ISO form. */
  time: string;
  /** What the club's books said before: see `readBooks$`. */
  before: Books;
  /** The member wants to pay once more, unless it has gone through by then. */
  mayRepeat?: true;
};
declare const noted: unique symbol;
/** A payment that lies on the device. Whatever charges somebody asks for it, so that nothing is sent that isn't noted. */
export type Noted = PaymentNote & { [noted]: true };
/** What each of the club's records says: how many it lists, else its text. Nothing of those that couldn't be read. */
export type Books = (number | string | null)[];

/** A day later it's in the club's books or was never made, and whoever pays again means something new. */
export const isRecent = ({ time }: PaymentNote) => dayjs().diff(time, 'day') < 1;

/** The lists can't tell it from another payment of the same amount. */
const withoutLists = (note: PaymentNote): PaymentNote => ({
  ...note,
  before: note.before.map((said) => (typeof said === 'number' ? null : said)),
});

/**
 * The payments of one member that aren't settled, by what they are for. They lie in storage by themselves and not in the
 * store: each is written before its request leaves, and outlives a kill, a restart and a sign-out.
 */
export const notesOf = (userID: number) => {
  const keyOf = (subject: string) => `@payment:${userID}:${subject}`;
  const writeAt = (key: string, note: PaymentNote) => storage.set(key, JSON.stringify(note));
  const readAt = async (key: string): Promise<PaymentNote | null> => {
    const text = await storage.get(key);
    try {
      return text ? JSON.parse(text) : null;
    } catch {
      // There was one, and that is all that is known. It is kept, so that the question about it can be answered.
      const note = { amount: 0, time: new Date().toISOString(), before: [] };
      await writeAt(key, note);
      return note;
    }
  };
  return {
    read: (subject: string) => readAt(keyOf(subject)),
    write: async (subject: string, note: PaymentNote) => {
      let written = note;
      for (const key of await storage.keys()) {
        if (!key.startsWith(keyOf('')) || key === keyOf(subject)) continue;
        const other = await readAt(key);
        if (!other || toCents(other.amount) !== toCents(note.amount)) continue;
        await writeAt(key, withoutLists(other));
        if (isRecent(other)) written = withoutLists(note);
      }
      await writeAt(keyOf(subject), written);
      return written as Noted;
    },
    remove: (subject: string) => storage.remove(keyOf(subject)),
  };
};
