import { SliceEntry } from '@/core/persistence/sliceEntry';
import type { SlicePersistence, StoredSlice } from '@/core/persistence/types';

/** What comes back of a slice when the app was killed. */
export const afterRestart = async (persist: SlicePersistence, slice: StoredSlice): Promise<StoredSlice | undefined> => {
  await new SliceEntry('tested', persist, () => slice).save();
  return new SliceEntry('tested', persist, () => slice).read(Promise.resolve({}));
};
