import { safeGetItem, safeSetItem } from '@/core/requests/safeStorage';
import { SYNC_STATUS, type SyncStatus } from '@/feature/progress/healthSync/types';

/* Has the watch got the phone's health data? It is told apart from the store, since the watch can ask before a sign-in. */

const PLACE = '@qm:healthdata.syncForWatch';

export const setSyncForWatchStatus = (status: string) => safeSetItem(PLACE, status);
export const getSyncForWatchStatus = async (): Promise<SyncStatus> => {
  const stored = await safeGetItem(PLACE);
  return Object.values(SYNC_STATUS).find((status) => status === stored) ?? SYNC_STATUS.notDetermined;
};
