import { catchError, concat, map, mergeMap, of, switchMap, tap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { addSubjectOnceLeft } from '@/common/navigation/rememberScreen';
import { RouteNames } from '@/common/navigation/routeNames';
import { endForm } from '@/common/workflow/endForm';
import { showInfo } from '@/core/requests/actions';
import {
  answerFailure,
  catchFailure,
  checkConnectionBefore,
  handleServerError,
  startWithEndWith,
} from '@/core/requests/helpers';
import { joinChanges } from '@/core/requests/joinChanges';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import {
  addUsers,
  deleteUser,
  fetchUsersProgress,
  getUserList,
  joinUser,
  openAddNewMembersScreen,
  setUserRole,
  userGroupGetList,
  userListSave,
} from '@/feature/community/groups/actions';
import { leadOut, refreshGroup$, reloadMembers, whileSaving } from '@/feature/community/groups/epics/shared';
import { getGroupById } from '@/feature/community/groups/selectors';

const { dialogs, groups } = strings;

const getUserListEpic: Epic = (actions, _store, { userGroupService }) =>
  actions.pipe(
    ofType(getUserList),
    switchMap(({ payload: { id } }) =>
      userGroupService.getUserList(id).pipe(
        map((members) => userListSave({ ...members, id })),
        catchFailure(),
        startWithEndWith(fetchUsersProgress(true), fetchUsersProgress(false)),
      ),
    ),
  );

const deleteUserEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(deleteUser),
    mergeMap((asked) => {
      const { id, userId } = asked.payload;
      const isLeaving = userId === services.User.id(store.getState(), true);
      return of(asked).pipe(
        checkConnectionBefore(() =>
          services.userGroupService.deleteUser(id, userId).pipe(
            mergeMap(() => {
              services.InfoBlock.showDoneBlock();
              return [
                // After leaving a group, the user isn't allowed to load its members any more. So reload the list of groups
                // instead.
                ...(isLeaving ? [userGroupGetList('all')] : reloadMembers(store, id)),
                ...(isLeaving ? leadOut(services, id) : []),
              ];
            }),
            catchError(handleServerError(isLeaving ? groups.unableToLeaveTitle : groups.unableToRemove)),
          ),
        ),
      );
    }),
  );

const addUsersEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(addUsers),
    mergeMap((asked) => {
      const { id, email, usersID } = asked.payload;
      return of(asked).pipe(
        checkConnectionBefore(() =>
          joinChanges(usersID.map((userID) => services.userGroupService.addUser(id, email, userID))).pipe(
            tap(() => services.InfoBlock.showAddedBlock()),
            endForm(services, () => reloadMembers(store, id)),
            // Reloads the members after a failure, too, because some of the clients may have been added. The screen then
            // removes these clients from the selection.
            answerFailure(() => [showInfo(dialogs.error, dialogs.errorAdd), ...reloadMembers(store, id)]),
          ),
        ),
      );
    }),
  );

const joinUserEpic: Epic = (actions, _store, { userGroupService }) =>
  actions.pipe(
    ofType(joinUser),
    mergeMap((asked) => {
      const { id, email, userID } = asked.payload;
      return of(asked).pipe(
        checkConnectionBefore(() =>
          userGroupService.addUser(id, email, userID).pipe(
            map(() => userGroupGetList('all', null, null, true)),
            catchError(handleServerError(dialogs.uableToJoin)),
          ),
        ),
      );
    }),
  );

const setUserRoleEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(setUserRole),
    mergeMap((asked) => {
      const { id, userID, role } = asked.payload;
      return of(asked).pipe(
        checkConnectionBefore(() =>
          services.userGroupService.setUserRole$(id, userID, role).pipe(
            mergeMap(() => concat(refreshGroup$(id, services), reloadMembers(store, id))),
            addSubjectOnceLeft(getGroupById(id)(store.getState())?.name, services),
            catchError(handleServerError(dialogs.errorSave)),
          ),
        ),
        whileSaving(id),
      );
    }),
  );

const openAddNewMembersScreenEpic: Epic = (actions, _store, { RouteNames }) =>
  actions.pipe(
    ofType(openAddNewMembersScreen),
    map(({ payload: { threadId, threadName } }) =>
      navigateTo(RouteNames.GroupAddNewMembers, { threadId, threadName }, `groupMembers/${threadId}`),
    ),
  );

const { GroupThreadV4, GroupViewMembers } = RouteNames;

export const memberEpics = combineEpics(
  reloadEpic([GroupViewMembers, GroupThreadV4], (_params, { userGroups: { userListGroupID } }) =>
    userListGroupID === undefined ? [] : getUserList(userListGroupID),
  ),
  getUserListEpic,
  deleteUserEpic,
  addUsersEpic,
  joinUserEpic,
  setUserRoleEpic,
  openAddNewMembersScreenEpic,
);
