import { dayjs } from '@/common/dates/dayjs';
import type { Persistor } from '@/core/persistence/persistor';
import { showInfo } from '@/core/requests/actions';
import { traceFailure } from '@/core/requests/helpers';
import type { NotedPayment as OnDevice } from '@/core/server/types';
import { strings } from '@/core/strings/strings';
import { storage } from '@/platform/storage/storage';
import { tabs } from '@/platform/tabs/tabs';

/**
 * A note on the device about a payment that was sent and may still arrive at the server. The server's record shows whether it
 * has arrived.
 */
export type Note = {
  id: number;
  /** When the payment was sent, in ISO format. */
  time: string;
  /**
   * What the payment was for. The first subject names the server's record that shows the payment. Two payments that share any
   * subject may be for the same thing.
   */
  subjects: string[];
  /** By how much the payment increases the count in the server's record. */
  adds: number;
  /**
   * The value that the count in the server's record has when the payment has arrived. `NEVER` if the count can't show that,
   * `null` if the payment is already known to have arrived.
   */
  until: number | null;
  /** In dollars. 0 if it is free. */
  amount: number;
  /** For a gift: what was given, to distinguish it from other gifts. */
  gift?: string;
};
/** Proof that the note was stored. Requests that charge a user need it as a parameter, so that none is sent without a note. */
export type Noted = Note & OnDevice;

/**
 * `sent` is the number of notes that were ever stored. If it has grown, another browser tab has paid in the meantime. `open`
 * are the notes that are still stored.
 */
type Notes = { sent: number; open: Note[] };

/** The value of `until` if the count in the server's record can't show whether the payment has arrived. */
export const NEVER = Number.MAX_SAFE_INTEGER;

/** Thrown when a note can't be stored. The payment isn't sent then. */
export class NoRoom extends Error {}
const { noRoom, noRoomText } = strings.xolShopStrings;
export const showNoRoom = () => showInfo(noRoom, noRoomText);

/** Whether the two payments may be for the same thing. */
export const isRelated = (one: Pick<Note, 'subjects'>, other: Pick<Note, 'subjects'>) =>
  one.subjects.some((subject) => other.subjects.includes(subject));

/**
 * Notes are kept for a day. By then the payment has arrived or never will. Uses the absolute difference, so that a clock that
 * was set back doesn't keep a note for longer.
 */
const isRecent = ({ time }: Note) => Math.abs(dayjs().diff(time, 'hour')) < 24;

const parse = (text: string | null): Partial<Notes> => {
  try {
    return JSON.parse(text ?? '{}');
  } catch {
    return {};
  }
};

/**
 * The notes of one user, which all browser tabs share. They are in their own storage entry and not in the store, because they
 * must be written before the request is sent, and must survive a kill, a restart and a sign-out.
 */
export const notesOf = (userID: number, persistor: Pick<Persistor, 'makeRoom'>) => {
  const key = `@payments:${userID}`;
  const read = async (): Promise<Notes> => {
    const { sent = 0, open = [] } = parse(await storage.get(key));
    return { sent, open: open.filter(isRecent) };
  };
  const write = (notes: Notes) => storage.set(key, JSON.stringify(notes));
  /** Locks the notes for other tabs only during a change, so that no tab waits for a payment in another one. */
  const inTurn = <Result>(work: (now: Notes) => Promise<Result>) =>
    tabs.inTurn('payments', async () => work(await read()));

  /** Changes or deletes notes. Ignores a failure, because it only leads to one unnecessary question to the user. */
  const change = (next: (note: Note) => Note[]) =>
    inTurn(({ sent, open }) => write({ sent, open: open.flatMap(next) })).catch(traceFailure);

  return {
    read,
    /**
     * Stores notes for payments that are about to be sent. Returns `null` if another tab has stored one since `known` was read.
     */
    begin: (sending: Omit<Note, 'id' | 'time'>[], known: Notes) =>
      inTurn(async ({ sent, open }) => {
        if (sent !== known.sent) return null;
        const time = new Date().toISOString();
        const written = sending.map((one, index) => ({ ...one, id: sent + index + 1, time }));
        const notes = { sent: sent + written.length, open: [...open, ...written] };
        try {
          await write(notes).catch(async (failure) => {
            traceFailure(failure);
            await persistor.makeRoom();
            await write(notes);
          });
        } catch {
          throw new NoRoom('What is to be sent could not be noted');
        }
        return written as Noted[];
      }),
    /** Deletes the notes of payments that the server has refused. */
    remove: (some: Note[]) => change((note) => (some.some(({ id }) => id === note.id) ? [] : [note])),
    /**
     * Deletes the notes of payments that have arrived. With `isKept`, only marks them as arrived, for a form that may be
     * restored after a kill.
     */
    arrive: (some: Note[], isKept = false) =>
      change((note) => {
        if (some.some(({ id }) => id === note.id)) return isKept ? [{ ...note, until: null }] : [];
        if (note.until === null) return [note];
        const before = some.filter(({ subjects, until }) => until !== null && subjects[0] === note.subjects[0]);
        const isUnclear = !note.gift && some.some((one) => !before.includes(one) && isRelated(one, note));
        // The payments that have arrived have increased the count in the server's record. So the other notes must wait for a
        // higher count. If the increase is unknown, the count can't show any more whether their payments have arrived.
        return [{ ...note, until: isUnclear ? NEVER : before.reduce((sum, { adds }) => sum + adds, note.until) }];
      }),
  };
};
