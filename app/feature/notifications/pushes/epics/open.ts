import { filter, mergeMap } from 'rxjs';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import * as opened from '@/feature/notifications/pushes/actions';
import { pressed } from '@/feature/notifications/pushes/pressed';
import { authorizeSSOLogin } from '@/feature/signIn/login/actions';

/**
 * Opens the screen for a pressed notification. Does nothing after a sign-out, because old notifications can still be pressed
 * then.
 */
const openEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType<ReturnType<typeof opened.msgOpen>>(...pressed.map(({ hears }) => hears.type)),
    filter(() => services.User.isSignedIn(getState())),
    mergeMap(({ type, payload }) => {
      const { User } = services;
      const state = getState();
      const reader = { from: 'pushNotification', isClient: User.isClient(state), userID: User.id(state) } as const;
      const row = pressed.find(({ hears }) => hears.type === type);
      return row?.opens?.(payload?.notification.data ?? {}, reader, services) ?? [];
    }),
  );

/** Signs the user in with the token of a link. Does nothing if a user is already signed in. */
const ssoLoginEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(opened.ssoLogin),
    filter(() => !User.isSignedIn(getState())),
    mergeMap(({ payload }) => {
      const { loginToken, logintoken, userID, userid } = payload.notification.data;
      const token = loginToken || logintoken;
      return token ? [authorizeSSOLogin(token, userID || userid)] : [];
    }),
  );

export const openEpics = combineEpics(openEpic, ssoLoginEpic);
