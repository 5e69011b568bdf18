import dayjs from 'dayjs';
import { appConstants } from '@/core/server/constants';
import { appState } from '@/platform/appState/appState';

const { BackgroundTimeoutSeconds, ShortBackgroundTimeoutSeconds } = appConstants;

/** What follows when the app goes from one state to another. */
const ACTIONS = {
  FULL_REFRESH: 'FULL_REFRESH',
  RESUME: 'RESUME',
  SHORT_RESUME: 'SHORT_RESUME',
  CLOSE: 'CLOSE',
} as const;

type Time = string | number | null;

/** Whole seconds; not a number when the time can't be read. */
export const secondsSince = (time: Time) => dayjs().diff(time, 'second');

const shouldRefresh = (time: Time, seconds: number) => secondsSince(time) > seconds;
const comeFromBackground = (previous: string, next: string) => previous.includes('background') && next === 'active';

export const appStateHelper = {
  ACTIONS,

  /** The app's state right now, as the system names it. */
  currentAppState: () => appState.current,

  /** The longer the user was away, the more is out of date. */
  systemActions: (previous: string, next: string, backgroundTime: Time) => {
    if (comeFromBackground(previous, next)) {
      if (shouldRefresh(backgroundTime, BackgroundTimeoutSeconds)) return ACTIONS.FULL_REFRESH;
      return shouldRefresh(backgroundTime, ShortBackgroundTimeoutSeconds) ? ACTIONS.RESUME : ACTIONS.SHORT_RESUME;
    }
    // "inactive" counts too: some phones pass through it on their way to the background.
    return previous.includes('active') && next === 'background' ? ACTIONS.CLOSE : null;
  },
};

declare module '@/core/store/state' {
  interface Services {
    AppState: typeof appStateHelper;
  }
}
