import { dayjs } from '@/common/dates/dayjs';
import type { Persistor } from '@/core/persistence/persistor';
import { showInfo } from '@/core/requests/actions';
import { traceFailure } from '@/core/requests/helpers';
import type { Noted as OnDevice } from '@/core/server/types';
import { strings } from '@/core/strings/strings';
import { storage } from '@/platform/storage/storage';
import { tabs } from '@/platform/tabs/tabs';

/** Says that something which was sent once may still arrive, and nothing else: whether it has, the record says. */
export type Note = {
  id: number;
  /** In ISO form. */
  time: string;
  /** What it was for. The first names the record that shows it; whatever shares another one may be for the same. */
  subjects: string[];
  /** How much more the record counts once it has arrived. */
  adds: number;
  /** How much that is, or more than it ever counts where it can't tell. Nothing when it was answered. */
  until: number | null;
  /** In dollars; 0 for what is free. */
  amount: number;
  /** What was given, to tell it from other credits. */
  gift?: string;
};
/** Whatever charges somebody asks for it, so that nothing is sent that isn't noted. */
export type Noted = Note & OnDevice;

/** `sent` counts all that were ever written, so that whoever pays in one tab sees that another one has paid meanwhile. */
type Notes = { sent: number; open: Note[] };

/** No record ever counts as much. */
export const NEVER = Number.MAX_SAFE_INTEGER;

/** What can't be noted isn't sent. */
export class NoRoom extends Error {}
const { noRoom, noRoomText } = strings.xolShopStrings;
export const tellNoRoom = () => showInfo(noRoom, noRoomText);

/** They may be for the same. */
export const isRelated = (one: Pick<Note, 'subjects'>, other: Pick<Note, 'subjects'>) =>
  one.subjects.some((subject) => other.subjects.includes(subject));

/** A day later it has arrived or never will. A clock that was put back keeps no note for longer. */
const isRecent = ({ time }: Note) => Math.abs(dayjs().diff(time, 'hour')) < 24;

const parse = (text: string | null): Partial<Notes> => {
  try {
    return JSON.parse(text ?? '{}');
  } catch {
    return {};
  }
};

/**
 * What one user has sent and what may still arrive. It lies in storage by itself and not in the store: it is written before
 * the request leaves, and outlives a kill, a restart and a sign-out. Browser tabs share it; each change takes a moment only,
 * so no tab waits for another one's payment.
 */
export const notesOf = (userID: number, persistor: Pick<Persistor, 'makeRoom'>) => {
  const key = `@payments:${userID}`;
  const read = async (): Promise<Notes> => {
    const { sent = 0, open = [] } = parse(await storage.get(key));
    return { sent, open: open.filter(isRecent) };
  };
  const write = (notes: Notes) => storage.set(key, JSON.stringify(notes));
  const inTurn = <Result>(work: (now: Notes) => Promise<Result>) =>
    tabs.inTurn('payments', async () => work(await read()));

  /** Should it fail, the user is asked once more than needed. */
  const change = (next: (note: Note) => Note[]) =>
    inTurn(({ sent, open }) => write({ sent, open: open.flatMap(next) })).catch(traceFailure);

  return {
    read,
    /** Notes what is about to be sent. Gives nothing when another tab has sent something since `known` was read. */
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
    /** The server has refused them. */
    remove: (some: Note[]) => change((note) => (some.some(({ id }) => id === note.id) ? [] : [note])),
    /**
     * They are there, so what may still arrive is once the record counts as much more. What was paid for the same in another
     * way may have changed the record, too, and nobody knows by how much. `isKept` when the form from which they came can still
     * come back.
     */
    arrive: (some: Note[], isKept = false) =>
      change((note) => {
        if (some.some(({ id }) => id === note.id)) return isKept ? [{ ...note, until: null }] : [];
        if (note.until === null) return [note];
        const before = some.filter(({ subjects, until }) => until !== null && subjects[0] === note.subjects[0]);
        const isUnclear = !note.gift && some.some((one) => !before.includes(one) && isRelated(one, note));
        return [{ ...note, until: isUnclear ? NEVER : before.reduce((sum, { adds }) => sum + adds, note.until) }];
      }),
  };
};
