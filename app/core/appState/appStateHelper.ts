import dayjs from 'dayjs';
import { appConstants } from '@/core/server/constants';
import { appState } from '@/platform/appState/appState';

const { BackgroundTimeoutSeconds, ShortBackgroundTimeoutSeconds } = appConstants;

/** What the app does when it returns from the background (reload more or less data) or goes there (`CLOSE`). */
const ACTIONS = {
  FULL_REFRESH: 'FULL_REFRESH',
  RESUME: 'RESUME',
  SHORT_RESUME: 'SHORT_RESUME',
  CLOSE: 'CLOSE',
} as const;

type Time = string | number | null;

/** The whole seconds since this time, or `NaN` if the time is invalid. */
export const secondsSince = (time: Time) => dayjs().diff(time, 'second');

const shouldRefresh = (time: Time, seconds: number) => secondsSince(time) > seconds;
const comeFromBackground = (previous: string, next: string) => previous.includes('background') && next === 'active';

export const appStateHelper = {
  ACTIONS,

  /** The current state of the app, as the system names it. */
  currentAppState: () => appState.current,

  /**
   * Returns how the app reacts when its state changes from `previous` to `next`. The longer the app was in the
   * background, the more data it reloads.
   */
  systemActions: (previous: string, next: string, backgroundTime: Time) => {
    if (comeFromBackground(previous, next)) {
      if (shouldRefresh(backgroundTime, BackgroundTimeoutSeconds)) return ACTIONS.FULL_REFRESH;
      return shouldRefresh(backgroundTime, ShortBackgroundTimeoutSeconds) ? ACTIONS.RESUME : ACTIONS.SHORT_RESUME;
    }
    // `includes` also matches "inactive": on some phones the app is "inactive" for a moment before it goes to the
    // background.
    return previous.includes('active') && next === 'background' ? ACTIONS.CLOSE : null;
  },
};

declare module '@/core/store/state' {
  interface Services {
    AppState: typeof appStateHelper;
  }
}
