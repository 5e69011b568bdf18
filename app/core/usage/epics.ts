/*
 * Turns usage actions and changes of the signed-in user into calls of the usage service. Each epic
 * reads the user from the state when its action arrives, so an event belongs to whoever is signed
 * in at that moment. The epics exist for their side effects and end with `ignoreElements`, so no
 * action goes back to the store.
 */
import { filter, ignoreElements, mergeMap, tap } from 'rxjs';
import { appLoggedIn, appLoggedOut, appRehydrateFinished } from '@/core/appEvents/actions';
import { startFullRefresh } from '@/core/appState/actions';
import { catchFailure } from '@/core/requests/helpers';
import { appConstants } from '@/core/server/constants';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { qlUsageThrowEvent, qlUsageThrowEventQMServer } from '@/core/usage/actions';
import { system } from '@/platform/system/system';

export const qlUsageThrowEventEpic: Epic = (actions, { getState }, { QlUsage, QlUsageService, User }) =>
  actions.pipe(
    ofType(qlUsageThrowEvent),
    tap(({ payload: { eventAction, extraParams, label } }) => {
      // A falsy id, such as 0, becomes undefined, so it isn't reported as a real user or account.
      const userID = User.id(getState(), true) || undefined;
      const accountID = User.groupID(getState()) || undefined;
      const name = `${eventAction} - ${QlUsage.EVENT_PLATFORM}`;
      // `extraParams` comes last and wins: with `{ userID: 11 }`, the event reports 11 even if
      // user 5 is signed in.
      QlUsageService.throwEvent(name, { userID, accountID, label, ...extraParams });
    }),
    ignoreElements(),
  );

export const qlUsageThrowEventQMServerEpic: Epic = (actions, { getState }, { QlUsage, QlUsageService, User }) =>
  actions.pipe(
    ofType(qlUsageThrowEventQMServer),
    mergeMap(({ payload: { eventAction, extraParams, label } }) => {
      const platform = QlUsage.EVENT_PLATFORM;
      const properties = { from: platform, ...extraParams };
      // `catchFailure` belongs to the single request. On the outer stream, the first failed
      // request would end the epic, and later events would no longer be sent.
      return QlUsageService.throwEventQMServer(
        User.id(getState(), true),
        eventAction,
        platform,
        properties,
        label,
      ).pipe(catchFailure());
    }),
    ignoreElements(),
  );

export const qlUsageSetDistinctIdEpic: Epic = (actions, { getState }, { QlUsageService, User, WhiteLabel }) =>
  actions.pipe(
    ofType(appRehydrateFinished, appLoggedIn, appLoggedOut),
    tap(({ type }) => {
      // Both ids are read before anything is sent. The reset for a sign-out has to come before the
      // registrations below, because it also discards registered properties.
      const userID = User.id(getState(), true);
      const groupID = User.groupID(getState());
      // After a sign-out, stop recording events for the previous user. This isn't necessary if the next user has
      // already signed in.
      if (type === appLoggedOut.type && !userID) QlUsageService.forgetUser();
      if (userID) {
        QlUsageService.setDistinctId(userID);
        QlUsageService.setUserIdSuperProperty(userID);
      }
      // Without a group, nothing is registered here, so a value from before stays until
      // `forgetUser` clears it.
      if (groupID) QlUsageService.setGroupIdSuperProperty(groupID);
      QlUsageService.setXolSuperProperties({
        configAppType: appConstants.whiteLabelAppType,
        whiteLabelAppType: WhiteLabel.appType(getState()) || 'no data',
        bundleID: system.bundleId,
      });
    }),
    ignoreElements(),
  );

export const qlUsageSetUserProfileDataEpic: Epic = (actions, { getState }, { QlUsage, QlUsageService, User }) =>
  actions.pipe(
    ofType(startFullRefresh),
    filter(() => User.isSignedIn(getState())),
    tap(() => QlUsageService.setUserProfileData(User.id(getState(), true), QlUsage.appVersion)),
    ignoreElements(),
  );

/**
 * The epics listen to different actions, so their order here doesn't matter.
 */
export const usageEpic = combineEpics(
  qlUsageThrowEventEpic,
  qlUsageThrowEventQMServerEpic,
  qlUsageSetDistinctIdEpic,
  qlUsageSetUserProfileDataEpic,
);
