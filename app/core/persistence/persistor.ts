import type { Store } from 'redux';
import { crashLogger } from '@/core/errors/crashLogger';
import { rehydrate } from '@/core/persistence/actions';
import { PREFIX, SliceEntry } from '@/core/persistence/sliceEntry';
import type { SlicePersistence, StoredSlice } from '@/core/persistence/types';
import { storage } from '@/platform/storage/storage';

/** How long changes are gathered before they are written, in milliseconds. */
const GATHERING_TIME = 500;

/** Held the whole state before slices had entries of their own: a record from slice to its state or its JSON text. */
const LEGACY_ENTRY = `${PREFIX}root`;

export type Persistor = {
  /** Brings the stored state back, however long storage takes. Changes are written from then on. */
  restore: () => Promise<void>;
  /** Writes at once what has changed. */
  flush: () => Promise<void>;
  /** Removes all that is stored, and writes nothing more until the app starts anew. */
  purge: () => Promise<void>;
};

/** Keeps the store's slices on the device, each for itself: one that fails or takes long costs no other its data. */
export const createPersistor = (store: Store, persistence: Record<string, SlicePersistence>): Persistor => {
  const initial = store.getState();
  const isKept = (key: string) => !persistence[key]?.notPersisted;
  const entries = Object.keys(initial)
    .filter(isKept)
    .map((key) => new SliceEntry(key, persistence[key] ?? {}, () => store.getState()[key]));

  let phase: 'restoring' | 'saving' | 'purged' = 'restoring';
  let timer: ReturnType<typeof setTimeout> | undefined;
  let isTidy = false;

  const flush = async () => {
    clearTimeout(timer);
    timer = undefined;
    if (phase !== 'saving') return;
    await Promise.all(entries.map((entry) => entry.save()));
    // The legacy entry stays as long as a slice may still need it. It holds a token in plain text.
    if (isTidy || !entries.every((entry) => entry.isCurrent)) return;
    const unused = Object.keys(initial).filter((key) => !isKept(key));
    await storage.remove(LEGACY_ENTRY, ...unused.map((key) => PREFIX + key));
    isTidy = true;
  };
  const saveSoon = () => {
    timer ??= setTimeout(() => flush().catch(crashLogger.recordError), GATHERING_TIME);
  };

  return {
    async restore() {
      const legacy: Promise<StoredSlice> = storage.get(LEGACY_ENTRY).then((text) => JSON.parse(text ?? '{}'));
      // Whether it can be read concerns only those slices that have nothing else.
      legacy.catch(() => undefined);
      const stored = await Promise.all(entries.map(async (entry) => [entry.key, await entry.read(legacy)]));
      if (phase === 'purged') return;

      const early = store.getState();
      store.dispatch(rehydrate(Object.fromEntries(stored)));
      for (const entry of entries) entry.begin(early[entry.key] !== initial[entry.key]);
      phase = 'saving';
      store.subscribe(saveSoon);
      saveSoon();
    },

    flush,

    async purge() {
      phase = 'purged';
      clearTimeout(timer);
      await Promise.all(entries.map((entry) => entry.close()));
      const names = (await storage.keys()).filter((name) => name.startsWith(PREFIX));
      await storage.remove(...names);
    },
  };
};
