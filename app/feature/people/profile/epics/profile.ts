import { catchError, filter, from, map, mergeMap, of } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { loadOpenAnew } from '@/common/navigation/loadOpenAnew';
import { whileThere } from '@/common/navigation/rememberScreen';
import { RouteNames } from '@/common/navigation/routeNames';
import { storeClientSummary, storeUserPermission, userProfileAssign } from '@/common/user/actions';
import { getUserProfiles } from '@/common/user/requests/actions';
import * as User from '@/common/user/selectors';
import { showInfo } from '@/core/requests/actions';
import { catchFailure, handleServerError, ifConnected } from '@/core/requests/helpers';
import { isRefusal } from '@/core/server/failures';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { getClientSummary, openProfile } from '@/feature/people/profile/actions';

/** Whoever wasn't opened yet opens with what the lists say of them. */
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
        // Each profile is a screen of its own: another user's tabs must not show this one.
        navigateTo(RouteNames.Profile, { id, mode, transition: { type } }, `profile/${id}`),
        getUserProfiles([id]),
      ]);
      // A stranger's would stand there empty, as if they had neither a name nor a number.
      return known.length || getState().userProfile[id] ? open$ : open$.pipe(ifConnected);
    }),
  );

/** Attendees of a class may be another trainer's clients. Without an answer only those open who are known to be in good hands. */
const openPermittedProfileEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(openProfile),
    filter(({ payload }) => payload.isPermissionRequired === true),
    mergeMap(({ payload: { id = services.User.id(getState()), transitionType, mode, from } }) => {
      const open = openProfile(id, transitionType, mode, from);
      const { clients, clientSummary } = getState().user;
      const isKnown = Boolean(clientSummary[id]) || clients.some((one) => one.id === id);
      const tell = handleServerError(strings.dialogs.errorRetrieve);
      const whileAsking = whileThere(services);
      const ask$ = services.userService.checkUserPermission$(id).pipe(
        whileAsking,
        mergeMap(({ data }): Action[] => [
          storeUserPermission({ id, data }),
          data.manageUser ? open : showInfo(strings.profile.noClientAccess),
        ]),
        catchError((failure) => (isKnown && !isRefusal(failure) ? of(open).pipe(whileAsking) : tell(failure))),
      );
      return isKnown ? ask$ : ask$.pipe(ifConnected);
    }),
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

/** Staff have none, and nobody has asked for it. One that was asked for without an answer is `null`. */
const getSummaryAnew = ({ user }: RootState, id: number) =>
  user.clientSummary[id] === undefined ? [] : getClientSummary(id);

export const profileEpics = combineEpics(
  openProfileEpic,
  openPermittedProfileEpic,
  getClientSummaryEpic,
  // Who has written last, and when.
  loadOpenAnew([RouteNames.Profile], ({ id }, state) => getSummaryAnew(state, id)),
  loadOpenAnew(['More', 'MoreReimagine'], (_params, state) => getSummaryAnew(state, User.id(state))),
);
