import { catchError, concat, forkJoin, map, mergeMap, of, switchMap } from 'rxjs';
import { navigateTo, popToTop } from '@/common/navigation/actions';
import { leaveScreen } from '@/common/user/requests/leaveScreen';
import { showInfo } from '@/core/requests/actions';
import { catchFailure, checkConnectionBefore, handleServerError, startWithEndWith } from '@/core/requests/helpers';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import {
  addUsers,
  addUsersProgress,
  deleteUser,
  fetchUsersProgress,
  getUserList,
  joinUser,
  openAddNewMembersScreen,
  setUserRole,
  userGroupGetList,
  userListSave,
} from '@/feature/community/groups/actions';
import { isGroupOpen, refreshGroup$, reloadMembers, withAddonsProgress } from '@/feature/community/groups/epics/shared';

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
    mergeMap((wish) => {
      const { id, userId } = wish.payload;
      const isLeaving = userId === services.User.id(store.getState(), true);
      return of(wish).pipe(
        checkConnectionBefore(() =>
          services.userGroupService.deleteUser(id, userId).pipe(
            mergeMap(() => {
              services.InfoBlock.showDoneBlock();
              return [
                // Who has left may no longer ask who else is there.
                ...(isLeaving ? [userGroupGetList('all')] : reloadMembers(store, id)),
                // Whoever has gone on to something else stays there.
                ...(isLeaving && isGroupOpen(services, id) ? [popToTop()] : []),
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
    mergeMap((wish) => {
      const { id, email, usersID } = wish.payload;
      const leave = leaveScreen(services);
      const add = (userID: number) =>
        services.userGroupService.addUser(id, email, userID).pipe(
          map(() => true),
          catchFailure(false),
        );
      return of(wish).pipe(
        checkConnectionBefore(() =>
          forkJoin(usersID.map(add)).pipe(
            mergeMap((accepted) => {
              // Those who were refused stay chosen: with the members known anew, the others no longer are.
              if (!accepted.every(Boolean)) {
                return [
                  showInfo(dialogs.error, dialogs.errorAdd),
                  ...(accepted.some(Boolean) ? reloadMembers(store, id) : []),
                ];
              }
              services.InfoBlock.showAddedBlock();
              return [...reloadMembers(store, id), ...leave()];
            }),
          ),
        ),
        startWithEndWith(addUsersProgress(true), addUsersProgress(false)),
      );
    }),
  );

const joinUserEpic: Epic = (actions, _store, { userGroupService }) =>
  actions.pipe(
    ofType(joinUser),
    mergeMap((wish) => {
      const { id, email, userID } = wish.payload;
      return of(wish).pipe(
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
    mergeMap((wish) => {
      const { id, userID, role } = wish.payload;
      return of(wish).pipe(
        checkConnectionBefore(() =>
          services.userGroupService.setUserRole$(id, userID, role).pipe(
            mergeMap(() => concat(refreshGroup$(id, services), reloadMembers(store, id))),
            catchError(handleServerError(dialogs.errorSave)),
          ),
        ),
        withAddonsProgress,
      );
    }),
  );

const openAddNewMembersScreenEpic: Epic = (actions, _store, { RouteNames }) =>
  actions.pipe(
    ofType(openAddNewMembersScreen),
    map(({ payload: { threadId, threadName } }) => navigateTo(RouteNames.GroupAddNewMembers, { threadId, threadName })),
  );

export const memberEpics = combineEpics(
  getUserListEpic,
  deleteUserEpic,
  addUsersEpic,
  joinUserEpic,
  setUserRoleEpic,
  openAddNewMembersScreenEpic,
);
