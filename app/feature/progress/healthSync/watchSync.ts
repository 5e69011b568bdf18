import { safeGetItem, safeSetItem } from '@/core/requests/safeStorage';
import { SYNC_STATUS, type SyncStatus } from '@/feature/progress/healthSync/types';

/*
 * Stores whether the watch has received the phone's health data. This isn't in the Redux store, because the watch can ask for
 * the data before a sign-in.
 */

const PLACE = '@qm:healthdata.syncForWatch';

export const setSyncForWatchStatus = (status: string) => safeSetItem(PLACE, status);
export const getSyncForWatchStatus = async (): Promise<SyncStatus> => {
  const stored = await safeGetItem(PLACE);
  return Object.values(SYNC_STATUS).find((status) => status === stored) ?? SYNC_STATUS.notDetermined;
};
