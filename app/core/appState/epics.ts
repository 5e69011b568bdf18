import dayjs from 'dayjs';
import { Dimensions } from 'react-native';
import { filter, from, map, mergeAll, mergeMap, zip } from 'rxjs';
import { getGroupSettings } from '@/common/group/actions';
import { getUserProfiles, getUserSettings } from '@/common/user/requests/actions';
import { appRehydrateFinished } from '@/core/appEvents/actions';
import {
  APP_STATE_CHANGED,
  AppToBackground,
  type appStateChanged,
  firstRun,
  fullRefreshApp,
  resumeApp,
  saveSessionTimeStamp,
  sessionCheckIn,
  sessionCheckOut,
  shortResumeApp,
  startFullRefresh,
} from '@/core/appState/actions';
import { secondsSince } from '@/core/appState/appStateHelper';
import { getBackgroundTimeState, saveBackgroundTimeState } from '@/core/appState/backgroundState';
import { recoverFromError } from '@/core/recovery/actions';
import { restartPayload } from '@/core/recovery/restartPayload';
import { appConstants } from '@/core/server/constants';
import { userSetSessionCount } from '@/core/sessionCount/actions';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { qlUsageThrowEvent, qlUsageThrowEventQMServer } from '@/core/usage/actions';
import { userGroupGetList } from '@/feature/community/groups/actions';
import { webSocketDisconnect, wsCheck } from '@/feature/community/messenger/actions/socket';
import { fetchThreadList, getThreadsUnread, updateThreadList } from '@/feature/community/messenger/actions/threads';
import { refreshOverviewData } from '@/feature/community/timeline/actions';
import { devicePing, requestPushToken } from '@/feature/notifications/pushes/actions';
import { checkWatchRequiredHKSync, startHCDataSync, startHKSync } from '@/feature/progress/healthSync/actions';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';
import { untilDrawn } from '@/platform/performance/untilDrawn';

/** The last task that `inTurn` has started. The next one waits for it. */
let lastTurn: Promise<unknown> = Promise.resolve();
/**
 * Handles the start of the app and each change between foreground and background one after the other, because each of
 * them waits for the storage. Otherwise the socket could stay closed if the user leaves the app and returns at once.
 */
const inTurn = (decide: () => Promise<Action[]>) => {
  const turn = lastTurn.then(decide);
  lastTurn = turn.catch(() => undefined);
  return from(turn).pipe(mergeAll());
};

export const firstRunEpic: Epic = (actions, { getState }, { User, AppState }) =>
  zip(actions.pipe(ofType(firstRun)), actions.pipe(ofType(appRehydrateFinished))).pipe(
    mergeMap(() => {
      const user = User.isSignedIn(getState()) && User.id(getState(), true);
      // The phone may have started the app in the background, only to handle a notification. Then nothing is loaded yet.
      const isInBackground = user && AppState.currentAppState() === 'background';
      return inTurn(async () => {
        const payload = await restartPayload.read();
        if (payload) return [recoverFromError(payload)];
        if (isInBackground) {
          // Store a very old time, so that everything is reloaded when the app first comes to the front.
          await saveBackgroundTimeState('background', dayjs(0));
          return [];
        }
        await saveBackgroundTimeState('active');
        // Wait until the first screen has appeared: a refresh loads much code.
        await untilDrawn();
        // If the user has signed in while this code was waiting, the sign-in loads the data, so don't load it again.
        return user && user === User.id(getState(), true) ? [fullRefreshApp()] : [];
      });
    }),
  );

const outcomes = {
  FULL_REFRESH: fullRefreshApp,
  RESUME: resumeApp,
  SHORT_RESUME: shortResumeApp,
  CLOSE: AppToBackground,
};

export const appStateEpic: Epic = (actions, { getState }, { User, AppState }) =>
  actions.pipe(
    ofType<ReturnType<typeof appStateChanged>>(APP_STATE_CHANGED),
    filter(() => User.isSignedIn(getState())),
    mergeMap(({ nextAppState }) =>
      inTurn(async () => {
        const { currentAppState, backgroundTime } = await getBackgroundTimeState();
        const outcome = AppState.systemActions(currentAppState, nextAppState, backgroundTime);
        await saveBackgroundTimeState(nextAppState);
        return outcome ? [outcomes[outcome](nextAppState)] : [];
      }),
    ),
  );

/** Returns the actions that reload data that changes often. Used at the start of the app and after a return to it. */
const refreshAll = ({ payload }: Pick<ReturnType<typeof resumeApp>, 'payload'>) => [
  wsCheck(),
  requestPushToken(),
  devicePing(),
  getThreadsUnread(),
  refreshCalendar(),
  // After a return to the app, update the threads without shortening their list, since the user may have scrolled far
  // down.
  payload.nextAppState ? updateThreadList() : fetchThreadList(),
  userGroupGetList(),
  refreshOverviewData(),
  sessionCheckIn(),
  startHCDataSync(),
];

const fullRefreshEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(fullRefreshApp),
    mergeMap((action) => {
      const userid = User.id(getState(), true);
      return [
        startFullRefresh(),
        getUserSettings({ userid }),
        getGroupSettings(),
        getUserProfiles([userid]),
        ...refreshAll(action),
        // Reads the health data again: a watch may deliver older data late, and an iPhone doesn't report that to the app.
        startHKSync({ source: 'dashboardRefresh' }),
      ];
    }),
  );

export const resumeEpic: Epic = (actions) => actions.pipe(ofType(resumeApp), mergeMap(refreshAll));

export const shortResumeEpic: Epic = (actions) =>
  actions.pipe(
    ofType(shortResumeApp),
    mergeMap(() => [wsCheck(), updateThreadList(), getThreadsUnread(), sessionCheckIn()]),
  );

export const AppToBackgroundEpic: Epic = (actions) =>
  actions.pipe(
    ofType(AppToBackground),
    mergeMap(() => [webSocketDisconnect(), sessionCheckOut()]),
  );

// The epics that count sessions. A session is a period in which the user uses the app without a long break.

export const sessionCheckInEpic: Epic = (
  actions,
  { getState },
  { User, AppState, DateHelper, QlUsage, getFontScaleValue },
) =>
  actions.pipe(
    ofType(sessionCheckIn),
    filter(() => User.isSignedIn(getState()) && AppState.currentAppState().includes('active')),
    mergeMap(() => {
      const stamp = saveSessionTimeStamp(DateHelper.getTimeStamp());
      if (secondsSince(getState().appState.sessionTimeStamp) < appConstants.SessionTimeoutSeconds) return [stamp];
      const device = {
        fullVersion: QlUsage.appVersion,
        settingsFontScale: Dimensions.get('window').fontScale,
        appFontScale: getFontScaleValue(),
      };
      return [
        qlUsageThrowEvent(QlUsage.EVENT_ACTION.NEWSESSION, device),
        qlUsageThrowEventQMServer(QlUsage.EVENT_ACTION.STARTSESSION, device),
        userSetSessionCount(),
        stamp,
        checkWatchRequiredHKSync(),
      ];
    }),
  );

export const sessionCheckOutEpic: Epic = (actions, { getState }, { User, DateHelper }) =>
  actions.pipe(
    ofType(sessionCheckOut),
    filter(() => User.isSignedIn(getState())),
    map(() => saveSessionTimeStamp(DateHelper.getTimeStamp())),
  );

export const appStateEpics = combineEpics(
  firstRunEpic,
  appStateEpic,
  fullRefreshEpic,
  resumeEpic,
  shortResumeEpic,
  AppToBackgroundEpic,
  sessionCheckInEpic,
  sessionCheckOutEpic,
);

declare module '@/core/store/state' {
  interface Services {
    /** The text size that the app uses. */
    getFontScaleValue: () => number;
  }
}
