import type { Store } from 'redux';
import { crashLogger } from '@/core/errors/crashLogger';
import { rehydrate } from '@/core/persistence/actions';
import { type Owners, PREFIX, SliceEntry } from '@/core/persistence/sliceEntry';
import type { SlicePersistence, StoredSlice } from '@/core/persistence/types';
import { appState } from '@/platform/appState/appState';
import { storage } from '@/platform/storage/storage';

/** Milliseconds in which changes are collected before they are written together. */
const WRITE_DELAY = 500;

/** The storage key under which old versions of the app stored the whole state, as a record from each slice's name to its value. */
const LEGACY_ENTRY = `${PREFIX}root`;

export type Persistor = {
  /** Restores the slices that the first screen needs. From then on, their changes are written to storage. */
  restore: () => Promise<void>;
  /**
   * Restores the slices that the first screen doesn't need: those whose `copy` is 'late'. Called after the first screen
   * is shown, or before it if the app reopens on the last screen.
   */
  restoreRest: () => Promise<void>;
  /** Writes all changes without delay. Resolves with true if all data that exists only on the device is stored. */
  flush: () => Promise<boolean>;
  /**
   * Removes the stored user at a sign-out. Otherwise the next start would restore the user if the app were killed before the
   * cleared store is written.
   */
  forgetUser: () => Promise<void>;
  /** Returns a slice's secrets if another tab of the browser has changed them since this tab read or wrote them. */
  readChangedSecrets: (key: string) => Promise<StoredSlice | undefined>;
  /** Removes all copies of the server's data, to free storage for data that exists only on the device. */
  makeRoom: () => Promise<void>;
  /** Stops all writes until the app restarts. */
  stop: () => void;
  /** Removes everything from storage, and stops all writes. */
  purge: () => Promise<void>;
};

/**
 * Stores the slices of the store on the device, each in an entry of its own, so that a damaged or slow one doesn't affect the others.
 * `getSelectedUser` returns the user whose data the app shows: a trainer may have selected a client.
 */
export const createPersistor = (
  store: Store,
  persistence: Record<string, SlicePersistence>,
  getSelectedUser: (state: any) => unknown = () => '',
): Persistor => {
  const initial = store.getState();
  const isKept = (key: string) => !persistence[key]?.notPersisted;
  /** The slice that contains the signed-in user, if there is one. */
  const [userSlice = '', rule] = Object.entries(persistence).find(([, { secrets }]) => secrets) ?? [];
  const getSignedInUser = (state: StoredSlice) => state[userSlice]?.[rule?.secrets?.owner ?? ''];
  const isLate = ({ key }: { key: string }) => persistence[key]?.copy === 'late';
  const isCopy = ({ key }: { key: string }) => persistence[key]?.copy !== undefined;
  /**
   * Returns the users to whom the slice's data belongs: the signed-in user and, for a copy of the server's data, also
   * the selected user. If another client is selected at the next start, the copy isn't restored.
   */
  const findOwners = (key: string, state = store.getState(), owner = getSignedInUser(state)): Owners => ({
    owner,
    selected: owner && isCopy({ key }) ? getSelectedUser(state) : undefined,
  });
  const entries = Object.keys(initial)
    .filter(isKept)
    .map((key) => {
      const getSlice = () => store.getState()[key];
      return new SliceEntry(key, persistence[key] ?? {}, getSlice, () => findOwners(key));
    });

  const makeRoom = async (spare: SliceEntry[]) => {
    await Promise.all(spare.map((entry) => entry.giveWay()));
  };
  const copies = entries.filter(isCopy);

  /** The slices that have been restored. Only these are written: the others would replace their stored data with initial values. */
  let restored: SliceEntry[] = [];

  let phase: 'restoring' | 'saving' | 'stopped' = 'restoring';
  let timer: ReturnType<typeof setTimeout> | undefined;
  let isTidy = false;
  /** True if the secrets can't be written to the encrypted storage, but everything else can be stored. */
  let isKeyStoreBroken = false;

  /** Removes the entry of old versions, which contains an unencrypted token, once every slice is stored in the new format. */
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
    const areOthersStored = () => save(own.filter(({ key }) => key !== userSlice));
    const savingCopies = save(restored.filter(isCopy));
    let isStored = await save(own);
    // If storage is full, delete copies of the server's data, to make room for data that exists only on the device. The
    // first retry deletes nothing, because the failure may be temporary. The second deletes the copies that the first
    // screen doesn't need, the third all copies.
    for (const spare of [[], copies.filter(isLate), copies]) {
      if (isStored || phase !== 'saving') break;
      // Stop if only the encrypted storage fails: deleting the copies wouldn't help, and the user needs them offline.
      if (isKeyStoreBroken && (await areOthersStored())) break;
      await makeRoom(spare).catch(crashLogger.recordError);
      isStored = await save(own);
    }
    isKeyStoreBroken = !isStored && (await areOthersStored());
    await tidy().catch(crashLogger.recordError);
    await savingCopies;
    return isStored;
  };

  /** In the background the changes are written at once: the app may be killed at any moment, and Android stops its timers. */
  const saveSoon = () => {
    if (appState.current === 'background') flush();
    else timer ??= setTimeout(flush, WRITE_DELAY);
  };

  const stop = () => {
    phase = 'stopped';
    clearTimeout(timer);
  };

  /** Reads some slices from storage into the store. Slices that belong to another user are dropped. */
  const restoreEntries = async (some: SliceEntry[]) => {
    const legacy: Promise<StoredSlice> = storage.get(LEGACY_ENTRY).then((text) => JSON.parse(text ?? '{}'));
    // Prevents an "unhandled rejection" if `legacy` fails. Only slices from an old version of the app need it, and
    // `entry.read` handles the failure for them.
    legacy.catch(() => undefined);
    const read = await Promise.all(some.map(async (entry) => [entry.key, await entry.read(legacy)] as const));
    if (phase === 'stopped') return;

    const stored: Record<string, StoredSlice | undefined> = Object.fromEntries(read);
    const lost = some.find((entry) => entry.key === userSlice && entry.isUnreadable);
    const user = lost
      ? some.find(({ owners }) => owners.owner)?.owners.owner
      : getSignedInUser({ ...store.getState(), ...stored });
    // If the slice with the signed-in user is damaged, restore only the user's id. The unsent changes in the other slices are
    // then kept until this user signs in again, and no other user gets them.
    if (lost && user) stored[userSlice] = { [rule?.secrets?.owner ?? '']: user };
    const next = { ...store.getState(), ...Object.fromEntries(Object.entries(stored).filter(([, slice]) => slice)) };
    for (const entry of some) {
      if (!entry.isOf(findOwners(entry.key, next, user))) stored[entry.key] = undefined;
    }
    const early = store.getState();
    store.dispatch(rehydrate(stored));
    for (const entry of some) entry.begin(early[entry.key] !== initial[entry.key]);
    restored = [...restored, ...some];
  };

  let rest: Promise<void> | undefined;
  const restoreLate = async () => {
    await restoreEntries(entries.filter(isLate));
    if (phase === 'saving') saveSoon();
  };

  return {
    async restore() {
      await restoreEntries(entries.filter((entry) => !isLate(entry)));
      if (phase === 'stopped') return;
      phase = 'saving';
      store.subscribe(saveSoon);
      saveSoon();
    },
    restoreRest() {
      // Android can close the first screen and open it again. Restoring a second time would undo all changes since.
      rest ??= restoreLate();
      return rest;
    },

    flush,
    forgetUser: async () => entries.find((entry) => entry.key === userSlice)?.remove(),
    readChangedSecrets: async (key) => entries.find((entry) => entry.key === key)?.readChangedSecrets(),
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
