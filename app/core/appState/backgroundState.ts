import dayjs from 'dayjs';
import { crashLogger } from '@/core/errors/crashLogger';
import { safeGetItem, safeSetItem } from '@/core/requests/safeStorage';

/** The state that the app was last seen in, and since when. It tells how long the user was away. */
type BackgroundState = { currentAppState: string; backgroundTime: string | null };

const KEY = 'appState.backgroundTime';
const unknown: BackgroundState = { currentAppState: 'unknown', backgroundTime: null };

export const saveBackgroundTimeState = (currentAppState: string, since = dayjs()) =>
  safeSetItem(KEY, JSON.stringify({ backgroundTime: since.format(), currentAppState }));

export const getBackgroundTimeState = async (): Promise<BackgroundState> => {
  const stored = await safeGetItem(KEY);
  try {
    return { ...unknown, ...JSON.parse(stored || '{}') };
  } catch (error) {
    crashLogger.log("Couldn't parse json background time state");
    crashLogger.recordError(error);
    return unknown;
  }
};
