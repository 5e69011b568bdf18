import dayjs from 'dayjs';
import { crashLogger } from '@/core/errors/crashLogger';
import { safeGetItem, safeSetItem } from '@/core/requests/safeStorage';

/** The last known state of the app and when it began. From this, the app knows how long it was in the background. */
type BackgroundState = { currentAppState: string; backgroundTime: string | null };

const KEY = 'appState.backgroundTime';
const unknown: BackgroundState = { currentAppState: 'unknown', backgroundTime: null };

/** The state of this browser tab. All tabs share one storage, so the stored state may be that of another tab. */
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
