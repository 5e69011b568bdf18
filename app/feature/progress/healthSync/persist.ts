import type { SlicePersistence } from '@/core/persistence/types';
import { setSyncForWatchStatus } from '@/feature/progress/healthSync/watchSync';

/** How the slice `healthData` is stored on the device. */
export const persist: SlicePersistence = {
  blacklist: ['processingIDs'],
  migrations: {
    5: async ({ syncedForWatch, ...stored }) => {
      if (syncedForWatch) await setSyncForWatchStatus(syncedForWatch);
      return stored;
    },
  },
};
