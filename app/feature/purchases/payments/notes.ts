import { storage } from '@/platform/storage/storage';

/** A payment that the club was asked for. As long as it isn't settled, nobody knows whether money has gone out. */
export type PaymentNote = {
  /** In dollars; 0 for what is free. */
  amount: number;
  /** When it was sent, in ISO form. */
  time: string;
  /** What the club's books said before: see `readBooks$`. */
  before: Books;
};
declare const noted: unique symbol;
/** A payment that lies on the device. Whatever charges somebody asks for it, so that nothing is sent that isn't noted. */
export type Noted = PaymentNote & { [noted]: true };
/** What each of the club's records says, as text; nothing of those that couldn't be read. */
export type Books = (string | null)[];

/**
 * The payments of one member that aren't settled, by what they are for. They lie in storage by themselves and not in the
 * store: each is written before its request leaves, and outlives a kill, a restart and a sign-out.
 */
export const notesOf = (userID: number) => {
  const keyOf = (subject: string) => `@payment:${userID}:${subject}`;
  return {
    read: async (subject: string): Promise<PaymentNote | null> =>
      JSON.parse((await storage.get(keyOf(subject))) ?? 'null'),
    write: async (subject: string, note: PaymentNote) => {
      await storage.set(keyOf(subject), JSON.stringify(note));
      return note as Noted;
    },
    remove: (subject: string) => storage.remove(keyOf(subject)),
  };
};
