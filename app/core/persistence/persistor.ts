import type { Store } from 'redux';
import { crashLogger } from '@/core/errors/crashLogger';
import { rehydrate } from '@/core/persistence/actions';
import { PREFIX, SliceEntry, type Whose } from '@/core/persistence/sliceEntry';
import type { SlicePersistence, StoredSlice } from '@/core/persistence/types';
import { appState } from '@/platform/appState/appState';
import { storage } from '@/platform/storage/storage';

/** How long changes are gathered before they are written, in milliseconds. */
const GATHERING_TIME = 500;

/** Held the whole state before slices had entries of their own: a record from slice to its state or its JSON text. */
const LEGACY_ENTRY = `${PREFIX}root`;

export type Persistor = {
  /** Brings back what the first screen needs, however long storage takes. Changes are written from then on. */
  restore: () => Promise<void>;
  /** Brings back the rest, once that screen is drawn, or before it for whoever comes back to where they were. */
  restoreRest: () => Promise<void>;
  /** Writes at once what has changed, and tells whether all is stored that can't be fetched again. */
  flush: () => Promise<boolean>;
  /**
   * Removes who is signed in, for a sign-out: the store is emptied a moment later, and drawing that keeps the app from
   * writing. Without them nothing of theirs comes back after a kill.
   */
  forgetUser: () => Promise<void>;
  /** What another tab of the browser has written of a slice's secrets since this one did, and nothing when none has. */
  readNews: (key: string) => Promise<StoredSlice | undefined>;
  /** Removes what can be fetched again, for something that must be kept when the device is full. */
  makeRoom: () => Promise<void>;
  /** Writes nothing more until the app starts anew. */
  stop: () => void;
  /** Removes all that is stored, and writes nothing more either. */
  purge: () => Promise<void>;
};

/**
 * Keeps the store's slices on the device, each for itself: one that fails or takes long costs no other its data. `whoIsSeen` says
 * whose data is on the screen, which can be another one's than that of who is signed in.
 */
export const createPersistor = (
  store: Store,
  persistence: Record<string, SlicePersistence>,
  whoIsSeen: (state: any) => unknown = () => '',
): Persistor => {
  const initial = store.getState();
  const isKept = (key: string) => !persistence[key]?.notPersisted;
  /** The slice that says who is signed in, as far as there is one. */
  const [home = '', rule] = Object.entries(persistence).find(([, { secrets }]) => secrets) ?? [];
  const whoIsIn = (state: StoredSlice) => state[home]?.[rule?.secrets?.owner ?? ''];
  const isLate = ({ key }: { key: string }) => persistence[key]?.isLate === true;
  const isCopy = ({ key }: { key: string }) => persistence[key]?.isCopy === true;
  /** Whoever looks into an account, and is somewhere else at the next start, finds nothing of it there. */
  const findWhose = (key: string, state = store.getState(), owner = whoIsIn(state)): Whose => ({
    owner,
    seen: owner && (isLate({ key }) || isCopy({ key })) ? whoIsSeen(state) : undefined,
  });
  const entries = Object.keys(initial)
    .filter(isKept)
    .map((key) => {
      const getSlice = () => store.getState()[key];
      return new SliceEntry(key, persistence[key] ?? {}, getSlice, () => findWhose(key));
    });

  const makeRoom = async (spare: SliceEntry[]) => {
    await Promise.all(spare.map((entry) => entry.giveWay()));
  };
  const copies = entries.filter(isCopy);

  /** Those that are back. What nobody has read yet must not be written over. */
  let restored: SliceEntry[] = [];

  let phase: 'restoring' | 'saving' | 'stopped' = 'restoring';
  let timer: ReturnType<typeof setTimeout> | undefined;
  let isTidy = false;
  /** True if the secrets alone couldn't be stored, even after the copies were removed. */
  let isKeyStoreBroken = false;

  /** The legacy entry stays as long as a slice may still need it. It holds a token in plain text. */
  const tidy = async () => {
    if (isTidy || restored.length < entries.length || !entries.every((entry) => entry.isCurrent)) return;
    const unused = Object.keys(initial).filter((key) => !isKept(key));
    await storage.remove(LEGACY_ENTRY, ...unused.map((key) => PREFIX + key));
    isTidy = true;
  };

  const flush = async () => {
    clearTimeout(timer);
    timer = undefined;
    if (phase !== 'saving') return false;
    const save = async (some: SliceEntry[]) => (await Promise.all(some.map((entry) => entry.save()))).every(Boolean);
    const own = restored.filter((entry) => !isCopy(entry));
    const areOthersStored = () => save(own.filter(({ key }) => key !== home));
    const savingCopies = save(restored.filter(isCopy));
    let isStored = await save(own);
    // The device may be full, and what was typed is nowhere else. What the first screen shows goes last, and nothing for a moment's
    // failure.
    for (const spare of [[], copies.filter(isLate), copies]) {
      if (isStored || phase !== 'saving') break;
      // More room doesn't mend a key store, and without the copies nothing can be read offline.
      if (isKeyStoreBroken && (await areOthersStored())) break;
      await makeRoom(spare).catch(crashLogger.recordError);
      isStored = await save(own);
    }
    isKeyStoreBroken = !isStored && (await areOthersStored());
    await tidy().catch(crashLogger.recordError);
    await savingCopies;
    return isStored;
  };

  /** In the background the app may be killed at any moment, and on Android no timer goes off there. */
  const saveSoon = () => {
    if (appState.current === 'background') flush();
    else timer ??= setTimeout(flush, GATHERING_TIME);
  };

  const stop = () => {
    phase = 'stopped';
    clearTimeout(timer);
  };

  /** Gives the store what lies there of some slices. Of somebody else nothing comes back. */
  const bringBack = async (some: SliceEntry[]) => {
    const legacy: Promise<StoredSlice> = storage.get(LEGACY_ENTRY).then((text) => JSON.parse(text ?? '{}'));
    // Whether it can be read concerns only those slices that have nothing else.
    legacy.catch(() => undefined);
    const read = await Promise.all(some.map(async (entry) => [entry.key, await entry.read(legacy)] as const));
    if (phase === 'stopped') return;

    const stored: Record<string, StoredSlice | undefined> = Object.fromEntries(read);
    const lost = some.find((entry) => entry.key === home && entry.isUnreadable);
    const user = lost
      ? some.find(({ whose }) => whose.owner)?.whose.owner
      : whoIsIn({ ...store.getState(), ...stored });
    // What waits for the server is still theirs. They sign in anew, and somebody else finds nothing of it.
    if (lost && user) stored[home] = { [rule?.secrets?.owner ?? '']: user };
    const next = { ...store.getState(), ...Object.fromEntries(Object.entries(stored).filter(([, slice]) => slice)) };
    for (const entry of some) {
      if (!entry.isOf(findWhose(entry.key, next, user))) stored[entry.key] = undefined;
    }
    const early = store.getState();
    store.dispatch(rehydrate(stored));
    for (const entry of some) entry.begin(early[entry.key] !== initial[entry.key]);
    restored = [...restored, ...some];
  };

  let rest: Promise<void> | undefined;
  const bringBackRest = async () => {
    await bringBack(entries.filter(isLate));
    if (phase === 'saving') saveSoon();
  };

  return {
    async restore() {
      await bringBack(entries.filter((entry) => !isLate(entry)));
      if (phase === 'stopped') return;
      phase = 'saving';
      store.subscribe(saveSoon);
      saveSoon();
    },
    restoreRest() {
      // Android can end the first screen and draw it once more: a second time would undo what has happened since.
      rest ??= bringBackRest();
      return rest;
    },

    flush,
    forgetUser: async () => entries.find((entry) => entry.key === home)?.remove(),
    readNews: async (key) => entries.find((entry) => entry.key === key)?.readNews(),
    makeRoom: () => makeRoom(copies),
    stop,

    async purge() {
      stop();
      await Promise.all(entries.map((entry) => entry.remove()));
      const names = (await storage.keys()).filter((name) => name.startsWith(PREFIX));
      await storage.remove(...names);
    },
  };
};

declare module '@/core/store/state' {
  interface Services {
    persistor: Persistor;
  }
}
