import dayjs from 'dayjs';
import { crashLogger } from '@/core/errors/crashLogger';
import { safeGetItem, safeSetItem } from '@/core/requests/safeStorage';

/** The state that the app was last seen in, and since when. It tells how long the user was away. */
type BackgroundState = { currentAppState: string; backgroundTime: string | null };

const KEY = 'appState.backgroundTime';
const unknown: BackgroundState = { currentAppState: 'unknown', backgroundTime: null };

/** A browser's tabs have one storage for all. Whoever was in another one meanwhile has been away from this one all the same. */
let own: BackgroundState | undefined;

export const saveBackgroundTimeState = (currentAppState: string, since = dayjs()) => {
  own = { backgroundTime: since.format(), currentAppState };
  return safeSetItem(KEY, JSON.stringify(own));
};

export const getBackgroundTimeState = async (): Promise<BackgroundState> => {
  if (own) return own;
  const stored = await safeGetItem(KEY);
  try {
    return { ...unknown, ...JSON.parse(stored || '{}') };
  } catch (error) {
    crashLogger.log("Couldn't parse json background time state");
    crashLogger.recordError(error);
    return unknown;
  }
};
