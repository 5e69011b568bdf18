import { catchError, concatMap, defer, EMPTY, exhaustMap, filter, ignoreElements, mergeMap, takeUntil } from 'rxjs';
import { appLoggedIn } from '@/core/appEvents/actions';
import { crashLogger } from '@/core/errors/crashLogger';
import { catchFailure } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import {
  devicePing,
  registerPush,
  requestPushToken,
  savePushToken,
  testPush,
} from '@/feature/notifications/pushes/actions';
import { getDeviceInfoForPush } from '@/feature/notifications/pushes/deviceInfo';
import { checkDevicesConnectivity } from '@/feature/progress/healthSync/actions';
import { refreshCalendar } from '@/feature/schedule/calendar/actions';
import { logoutUser } from '@/feature/signIn/login/actions';
import { system } from '@/platform/system/system';

const signedInEpic: Epic = (actions) =>
  actions.pipe(
    ofType(appLoggedIn),
    mergeMap(() => [requestPushToken(), checkDevicesConnectivity()]),
  );

/**
 * Several features request the phone's push token after a sign-in. `exhaustMap` answers all of them with one
 * registration, so that the calendar is also loaded only once.
 */
const requestPushTokenEpic: Epic = (actions, _store, { PushNotifications }) =>
  actions.pipe(
    ofType(requestPushToken),
    exhaustMap(() =>
      defer(async () => {
        await PushNotifications.requestPushToken();
        const register = await PushNotifications.getRegisterTokenAction();
        return register ? [register] : [];
      }).pipe(
        mergeMap((register) => register),
        catchFailure(),
        // An iPhone may never return a token. Stop waiting for it at a sign-out, because the next user's request would
        // otherwise be ignored.
        takeUntil(actions.pipe(ofType(logoutUser))),
      ),
    ),
  );

/**
 * Registers tokens one after the other, so that the server keeps the newest. Sends pending sign-outs first. If a
 * sign-out arrived later, the server would remove the phone of the next user.
 */
const registerPushTokenEpic: Epic = (actions, { getState }, { deviceService, signOuts, User }) => {
  const register = ({ payload }: ReturnType<typeof registerPush>): Iterable<Action> | ReturnType<Epic> => {
    const save = savePushToken(payload.objectID);
    // If nobody is signed in, only store the token. The app requests it again after the next sign-in.
    if (!User.accessToken(getState())) return [save];
    // The token is also registered at each return to the app, when the calendar is reloaded anyway. So reload the
    // calendar here only if the token is new.
    const isNew = getState().device.token !== payload.objectID;
    return deviceService.registerPush$({ ...payload, userid: User.id(getState(), true) }).pipe(
      mergeMap(() => [
        save,
        ...(payload.withTest ? [testPush()] : []),
        ...(isNew && User.isClient(getState()) ? [refreshCalendar()] : []),
      ]),
      catchFailure(),
    );
  };
  return actions.pipe(
    ofType(registerPush),
    concatMap((action) => signOuts.send$().pipe(mergeMap(() => register(action)))),
  );
};

const devicePingEpic: Epic = (actions, { getState }, { AppState, deviceService, User }) =>
  actions.pipe(
    ofType(devicePing),
    filter(() => AppState.currentAppState().includes('active')),
    mergeMap(() => {
      const { token } = getState().device;
      if (!token) return EMPTY;
      const { platform, objectID, version } = getDeviceInfoForPush(token);
      return deviceService
        .ping$({ userid: User.id(getState(), true), platform, objectID, version })
        .pipe(ignoreElements(), catchFailure());
    }),
  );

const testPushEpic: Epic = (actions, { getState }, { deviceService }) =>
  actions.pipe(
    ofType(testPush),
    mergeMap(() => {
      const { token } = getState().device;
      const platform = system.isIOS ? 'iOS' : 'android';
      return deviceService.testPush$({ platform, token, appCode: system.bundleId }).pipe(
        ignoreElements(),
        catchError((failure) => {
          crashLogger.recordError(failure);
          return EMPTY;
        }),
      );
    }),
  );

export const deviceEpics = combineEpics(
  signedInEpic,
  requestPushTokenEpic,
  registerPushTokenEpic,
  devicePingEpic,
  testPushEpic,
);
