import { SliceEntry } from '@/core/persistence/sliceEntry';
import type { SlicePersistence, StoredSlice } from '@/core/persistence/types';

/** Returns what is restored of a slice after a restart of the app. */
export const afterRestart = async (persist: SlicePersistence, slice: StoredSlice): Promise<StoredSlice | undefined> => {
  await new SliceEntry('tested', persist, () => slice).save();
  return new SliceEntry('tested', persist, () => slice).read(Promise.resolve({}));
};
