import { catchError, filter, from, map, mergeMap, of } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { untilScreenLeft } from '@/common/navigation/rememberScreen';
import { RouteNames } from '@/common/navigation/routeNames';
import { storeClientSummary, storeUserPermission, userProfileAssign } from '@/common/user/actions';
import { getUserProfiles } from '@/common/user/requests/actions';
import * as User from '@/common/user/selectors';
import { showInfo } from '@/core/requests/actions';
import { catchFailure, handleServerError, ifConnected } from '@/core/requests/helpers';
import { isFinalRefusal } from '@/core/server/failures';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { getClientSummary, openProfile } from '@/feature/people/profile/actions';

/**
 * If the profile isn't loaded yet, stores the data that the client list has about this client, so that the profile
 * isn't empty.
 */
const fillIn = (id: number, { user, clientList, userProfile }: RootState) => {
  const row = userProfile[id] ? undefined : [...user.clients, ...clientList.searchList].find((one) => one.id === id);
  return row ? [userProfileAssign(id, row)] : [];
};

const openProfileEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(openProfile),
    filter(({ payload }) => !payload.isPermissionRequired),
    mergeMap(({ payload: { id = User.id(getState()), transitionType: type, mode } }) => {
      if (id === User.id(getState(), true)) return [navigateTo(RouteNames.MyProfile, { transition: { type } })];
      const known = fillIn(id, getState());
      const open$ = from<Action[]>([
        ...known,
        // Use the user's id in the screen's key, so that the profiles of two users don't share their tabs.
        navigateTo(RouteNames.Profile, { id, mode, transition: { type } }, `profile/${id}`),
        getUserProfiles([id]),
      ]);
      // Without a connection, don't open the profile of a user about whom nothing is stored, because it would be
      // empty.
      return known.length || getState().userProfile[id] ? open$ : open$.pipe(ifConnected);
    }),
  );

/**
 * Opens a profile if the user is permitted to see it: attendees of a class may be another trainer's clients. If there is no
 * response, opens it only for the trainer's own clients, or if it was opened before.
 */
const openPermittedProfileEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(openProfile),
    filter(({ payload }) => payload.isPermissionRequired === true),
    mergeMap(({ payload: { id = services.User.id(getState()), transitionType, mode, from } }) => {
      const open = openProfile(id, transitionType, mode, from);
      const { clients, clientSummary } = getState().user;
      const isKnown = Boolean(clientSummary[id]) || clients.some((one) => one.id === id);
      const showError = handleServerError(strings.dialogs.errorRetrieve);
      const whileAsking = untilScreenLeft(services);
      const ask$ = services.userService.checkUserPermission$(id).pipe(
        whileAsking,
        mergeMap(({ data }): Action[] => [
          storeUserPermission({ id, data }),
          data.manageUser ? open : showInfo(strings.profile.noClientAccess),
        ]),
        catchError((failure) =>
          isKnown && !isFinalRefusal(failure) ? of(open).pipe(whileAsking) : showError(failure),
        ),
      );
      return isKnown ? ask$ : ask$.pipe(ifConnected);
    }),
  );

/**
 * Loads a client's totals, such as the number of workouts. They are stored by the client's id, so that a late response can't
 * appear on another client's profile.
 */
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

/**
 * Reloads a client's totals, such as the number of workouts. Does nothing if they were never requested, as for staff,
 * who have no totals.
 */
const reloadSummary = ({ user }: RootState, id: number) =>
  user.clientSummary[id] === undefined ? [] : getClientSummary(id);

export const profileEpics = combineEpics(
  openProfileEpic,
  openPermittedProfileEpic,
  getClientSummaryEpic,
  // Reloads the totals and the dates of the last messages.
  reloadEpic([RouteNames.Profile], ({ id }, state) => reloadSummary(state, id)),
  reloadEpic(['More', 'MoreReimagine'], (_params, state) => reloadSummary(state, User.id(state))),
);
