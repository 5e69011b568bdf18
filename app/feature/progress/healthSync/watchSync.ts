import { safeSetItem } from '@/core/requests/safeStorage';

/** Has the watch got the phone's health data? It is told apart from the store, since the watch can ask before a sign-in. */
export const setSyncForWatchStatus = (status: string) => safeSetItem('@qm:healthdata.syncForWatch', status);
