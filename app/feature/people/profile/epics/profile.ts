import { catchError, filter, map, mergeMap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { loadOnReturn } from '@/common/navigation/loadOnReturn';
import { whileThere } from '@/common/navigation/rememberScreen';
import { RouteNames } from '@/common/navigation/routeNames';
import { storeClientSummary, storeUserPermission } from '@/common/user/actions';
import { getUserProfiles } from '@/common/user/requests/actions';
import { showInfo } from '@/core/requests/actions';
import { catchFailure, checkConnectionBefore, handleServerError } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { getClientSummary, openProfile } from '@/feature/people/profile/actions';

const openProfileEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(openProfile),
    filter(({ payload }) => !payload.isPermissionRequired),
    mergeMap(({ payload: { id = User.id(getState()), transitionType: type, mode } }) => {
      if (id === User.id(getState(), true)) return [navigateTo(RouteNames.MyProfile, { transition: { type } })];
      // Each profile is a screen of its own: another user's tabs must not show this one.
      return [
        navigateTo(RouteNames.Profile, { id, mode, transition: { type } }, `profile/${id}`),
        getUserProfiles([id]),
      ];
    }),
  );

/** Attendees of a class may be another trainer's clients. */
const openPermittedProfileEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(openProfile),
    filter(({ payload }) => payload.isPermissionRequired === true),
    checkConnectionBefore(({ payload: { id = services.User.id(getState()), transitionType, mode, from } }) =>
      services.userService.checkUserPermission$(id).pipe(
        whileThere(services),
        mergeMap(({ data }): Action[] => [
          storeUserPermission({ id, data }),
          data.manageUser ? openProfile(id, transitionType, mode, from) : showInfo(strings.profile.noClientAccess),
        ]),
        catchError(handleServerError(strings.dialogs.errorRetrieve)),
      ),
    ),
  );

/** Kept by client: what comes late is nobody else's. */
const getClientSummaryEpic: Epic = (actions, { getState }, { Units, userService }) =>
  actions.pipe(
    ofType(getClientSummary),
    mergeMap(({ payload: { clientID } }) =>
      userService.getClientSummary$(clientID, Units.units(getState()).unitWeight).pipe(
        map(({ data }) => storeClientSummary(clientID, data)),
        catchFailure(storeClientSummary(clientID, null)),
      ),
    ),
  );

export const profileEpics = combineEpics(
  openProfileEpic,
  openPermittedProfileEpic,
  getClientSummaryEpic,
  loadOnReturn([RouteNames.Profile], ({ id }, { user }) => [
    getUserProfiles([id]),
    // Who has written last, and when.
    ...(user.clientSummary[id] ? [getClientSummary(id)] : []),
  ]),
);
