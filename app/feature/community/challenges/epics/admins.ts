import { catchError, concat, filter, map, mergeMap, of, switchMap, tap } from 'rxjs';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { RouteNames } from '@/common/navigation/routeNames';
import { storeUserPermission } from '@/common/user/actions';
import * as User from '@/common/user/selectors';
import { endForm } from '@/common/workflow/endForm';
import { handleServerError } from '@/core/requests/helpers';
import { inPlace } from '@/core/requests/inPlace';
import { joinChanges } from '@/core/requests/joinChanges';
import { pagesEpic } from '@/core/requests/pages';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import {
  addChallengeAdminAction,
  checkManageUserPermissionAction,
  getChallengeAction,
  getChallengeAdminListAction,
  removeChallengeAdmin,
  removeChallengeAdminAction,
  setChallengeAdminRoleAction,
  setChallengeAdmins,
  setLoadingAdminPermissions,
  setLoadingParticipantPermissions,
  updateChallengeAdminRole,
} from '@/feature/community/challenges/actions';
import { whenTyped } from '@/feature/community/challenges/epics/participants';
import { ITEMS_PER_PAGE } from '@/feature/community/challenges/types';

const { dialogs } = strings;

const adminListEpic = pagesEpic({
  next: getChallengeAdminListAction,
  isNext: ({ payload }) => payload.requestType === 'more',
  getKey: ({ payload }) => payload.challengeID,
  getHeld: ({ groupChallenges }, { key }) => groupChallenges.admins[key],
  idKey: 'userID',
  load: ({ asked, key, start }, _state, { groupChallengeService }) => {
    const { searchTerm } = asked.payload;
    const request = { challengeID: key, searchTerm, start, count: ITEMS_PER_PAGE };
    return whenTyped(start ? '' : searchTerm, groupChallengeService.getAdminList$(request)).pipe(
      map(({ admins, total }) => ({ rows: admins, total })),
    );
  },
  store: (change, { key, asked }) =>
    setChallengeAdmins({ challengeID: key, searchTerm: asked.payload.searchTerm, change }),
  isOwn: true,
});

/** Reloads the trainers of a challenge with their current search. Ignores older responses, which would undo a change on screen. */
const reloadAdmins = ({ groupChallenges: { admins } }: RootState, challengeID: number) =>
  admins[challengeID]
    ? [inPlace(getChallengeAdminListAction(challengeID, 'initial', admins[challengeID].searchTerm))]
    : [];

const addAdminsEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(addChallengeAdminAction),
    filter(({ payload }) => payload.length > 0),
    mergeMap(({ payload }) => {
      const reload = getChallengeAdminListAction(payload[0].challengeID);
      return joinChanges(payload.map((admin) => services.groupChallengeService.addAdmin$(admin))).pipe(
        tap(() => services.InfoBlock.showAddedBlock()),
        endForm(services, () => [reload]),
        // Reloads the trainers after a failure, too, because the server may have added some of them.
        catchError(handleServerError(dialogs.unableToLoad, [reload])),
      );
    }),
  );

/** Reloads the challenge after the user's own role has changed. This hides the actions that only leaders have. */
const reloadIfOwn = (state: RootState, { challengeID, userID }: { challengeID: number; userID: number }) =>
  userID === User.id(state, true) ? [inPlace(getChallengeAction(challengeID))] : [];

const removeAdminEpic: Epic = (actions, { getState }, { groupChallengeService, InfoBlock }) =>
  actions.pipe(
    ofType(removeChallengeAdminAction),
    mergeMap(({ payload }) =>
      groupChallengeService.removeAdmin$(payload).pipe(
        tap(() => InfoBlock.showRemovedBlock()),
        mergeMap(() => [
          removeChallengeAdmin(payload),
          ...reloadAdmins(getState(), payload.challengeID),
          ...reloadIfOwn(getState(), payload),
        ]),
        catchError(handleServerError(dialogs.unableToLoad)),
      ),
    ),
  );

const setAdminRoleEpic: Epic = (actions, { getState }, { groupChallengeService, InfoBlock }) =>
  actions.pipe(
    ofType(setChallengeAdminRoleAction),
    mergeMap(({ payload }) =>
      groupChallengeService.setAdminRole$(payload).pipe(
        tap(() =>
          payload.challengeRole === 'challengeLeader' ? InfoBlock.showPromotedBlock() : InfoBlock.showDemotedBlock(),
        ),
        mergeMap(() => [
          updateChallengeAdminRole(payload),
          ...reloadAdmins(getState(), payload.challengeID),
          ...reloadIfOwn(getState(), payload),
        ]),
        catchError(handleServerError(dialogs.unableToLoad)),
      ),
    ),
  );

/** Checks whether the user may manage a person. A new check cancels the last one and resets its loading flag. */
const checkPermissionEpic: Epic = (actions, _store, { userService }) =>
  actions.pipe(
    ofType(checkManageUserPermissionAction),
    switchMap(({ payload: { userID: id, isAdmin } }) =>
      concat(
        of(setLoadingAdminPermissions(isAdmin), setLoadingParticipantPermissions(!isAdmin)),
        userService.checkUserPermission$(id).pipe(
          map(({ data }) => storeUserPermission({ id, data })),
          catchError(handleServerError(dialogs.unableToLoad)),
        ),
        of(isAdmin ? setLoadingAdminPermissions(false) : setLoadingParticipantPermissions(false)),
      ),
    ),
  );

export const adminEpics = combineEpics(
  reloadEpic([RouteNames.ChallengeDetails], ({ challenge }, state) => reloadAdmins(state, challenge)),
  adminListEpic,
  addAdminsEpic,
  removeAdminEpic,
  setAdminRoleEpic,
  checkPermissionEpic,
);
