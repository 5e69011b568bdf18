import { concat, defer, EMPTY, filter, ignoreElements, map, merge, mergeMap, of, tap } from 'rxjs';
import { resetTo } from '@/common/navigation/actions';
import { appLoggedOut, clearData } from '@/core/appEvents/actions';
import { connectivityChange } from '@/core/connectivity/actions';
import { crashLogger } from '@/core/errors/crashLogger';
import { PERFORMANCE_METRIC_SOURCES } from '@/core/performanceMetrics/types';
import { catchFailure } from '@/core/requests/helpers';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { webSocketDisconnect } from '@/feature/community/messenger/actions/socket';
import { requestPushToken } from '@/feature/notifications/pushes/actions';
import { disconnectHC, disconnectHealthKit } from '@/feature/progress/healthSync/actions';
import { removeAllEventsFromPhoneCalendar, updateCalendarSyncedStatus } from '@/feature/schedule/calendarSync/actions';
import { removeAll } from '@/feature/schedule/reminders/actions';
import { logoutClearUserData, logoutUser } from '@/feature/signIn/login/actions';
import { clearDevice } from '@/feature/signIn/login/clearDevice';
import { tabs } from '@/platform/tabs/tabs';

const ignore = () => undefined;

/**
 * Clears the user's data. The first two actions remove calendar events and reminders. They find these through the store, so
 * they come before `clearData`.
 */
export const clearUser = [removeAllEventsFromPhoneCalendar(), removeAll(), clearData()];

const logoutEpic: Epic = (
  actions,
  { getState },
  {
    Enterprise,
    PEKSplashModule,
    PerformanceMetrics,
    persistor,
    PushNotifications,
    RequestService,
    SharedGroupPrefs,
    signOuts,
    User,
  },
) =>
  actions.pipe(
    ofType(logoutUser),
    tap(() => persistor.forgetUser().catch(crashLogger.recordError)),
    mergeMap(() =>
      // Reads the tokens that the app shares with its widgets and the watch. If this fails, the sign-out continues without
      // them.
      defer(() => SharedGroupPrefs.getTokens()).pipe(catchFailure<string[]>([])),
    ),
    mergeMap((sharedTokens) => {
      const state = getState();
      return signOuts.add({
        userID: User.id(state, true),
        refreshTokens: [User.refreshToken(state) ?? '', ...sharedTokens].filter(Boolean),
        pushToken: state.device.token || null,
      });
    }),
    mergeMap(() => {
      PushNotifications.stop();
      SharedGroupPrefs.clear();
      RequestService.removeHeader('Authorization');
      PEKSplashModule.invalidateSplashImages().catch(ignore);
      PerformanceMetrics.epicStartPerformanceMetric({ source: PERFORMANCE_METRIC_SOURCES.logout.epicAction });
      return concat(
        of(
          webSocketDisconnect(),
          ...clearUser,
          disconnectHealthKit(),
          resetTo(Enterprise.Routes.loginScreen()),
          updateCalendarSyncedStatus('Inactive'),
          disconnectHC(),
        ),
        merge(
          // Stores the sign-out before the browser's other tabs are notified, because they restart with the stored state.
          defer(() => persistor.flush()).pipe(tap(tabs.notifyNewUser)),
          signOuts.send$(),
        ).pipe(ignoreElements()),
        // If the next user has already signed in while the server was responding, `appLoggedOut` must not be dispatched any
        // more.
        defer(() => (User.isSignedIn(getState()) ? EMPTY : of(appLoggedOut()))),
      );
    }),
  );

/** Sends pending sign-outs when the device comes online, which includes the start of the app. */
export const sendSignOutsEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(connectivityChange),
    filter(({ payload: isConnected }) => isConnected),
    mergeMap(() => services.signOuts.send$()),
    filter((isAnyHeard) => isAnyHeard && services.User.isSignedIn(getState())),
    map(() => requestPushToken()),
  );

const logoutClearUserDataEpic: Epic = (actions, _store, { Enterprise }) =>
  actions.pipe(
    ofType(logoutClearUserData),
    mergeMap(() => [...clearUser, resetTo(Enterprise.Routes.loginScreen()), updateCalendarSyncedStatus('Inactive')]),
  );

/**
 * Deletes the user's data outside the store. Runs after `clearData` and not after the sign-out, because another user may sign
 * in without a sign-out of the previous one.
 */
const clearDeviceEpic: Epic = (actions) => actions.pipe(ofType(clearData), tap(clearDevice), ignoreElements());

export const logoutEpics = combineEpics(logoutEpic, logoutClearUserDataEpic, clearDeviceEpic);
