import { catchError, concat, defer, EMPTY, map, mergeMap, of, tap } from 'rxjs';
import { backTo, navigateBack, navigateTo } from '@/common/navigation/actions';
import type { RouteName } from '@/common/navigation/routeNames';
import { leaveScreen } from '@/common/user/requests/leaveScreen';
import { showInfo } from '@/core/requests/actions';
import { createAddOnce } from '@/core/requests/addOnce';
import {
  answerFailure,
  catchFailure,
  checkConnectionBefore,
  getErrorResponseData,
  handleServerError,
} from '@/core/requests/helpers';
import { RefusalCode } from '@/core/server/refusalCodes';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import {
  appendUserGroup,
  deleteGroup,
  getUserGroup,
  setGroup,
  userGroupAdd,
  userGroupGetList,
  userGroupsFailed,
  userGroupsSave,
} from '@/feature/community/groups/actions';
import {
  oncePerWish,
  onlyDone,
  refreshGroup$,
  screenBelowGroup,
  withAddonsProgress,
} from '@/feature/community/groups/epics/shared';
import { getUserGroups } from '@/feature/community/groups/selectors';
import { openGroup } from '@/feature/community/messenger/actions/threads';

const { messenger, groups } = strings;
const nameTakenInfo = (onPress?: () => void) =>
  showInfo(messenger.groupNameExistsErrTitle, messenger.groupNameExistsErrDescript, onPress);

const userGroupGetListEpic: Epic = (actions, { getState }, { userGroupService, InfoBlock, User }) => {
  let asked = 0;
  let shown = 0;
  return actions.pipe(
    ofType(userGroupGetList),
    mergeMap(({ payload: { view, start, count, triggerInfoJoinBlock } }) => {
      const request = ++asked;
      return userGroupService.userGroupGetList$(view || User.isTrainer(getState()) ? 'all' : 'mine', start, count).pipe(
        mergeMap((body) => {
          if (triggerInfoJoinBlock) InfoBlock.showJoinedBlock();
          // An older answer never takes the place of a newer one.
          if (request < shown) return EMPTY;
          shown = request;
          return of(userGroupsSave(body));
        }),
        answerFailure((failure) => (request < shown ? [] : [userGroupsFailed(getErrorResponseData(failure)?.code)])),
      );
    }),
  );
};

/** A group whose answer got lost is the one that has its name now: no two have the same. */
const findAdded$ = (name: string, state: RootState, { userGroupService }: Pick<Services, 'userGroupService'>) => {
  const known = getUserGroups(state).map(({ id }) => id);
  return () =>
    userGroupService
      .userGroupGetList$('all')
      .pipe(
        map(({ userGroups }) =>
          userGroups.find((group) => group.name.trim() === name.trim() && !known.includes(group.id)),
        ),
      );
};

const userGroupAddEpic: Epic = (actions, { dispatch, getState }, { userGroupService, RouteNames }) => {
  const addOnce = createAddOnce();
  return actions.pipe(
    ofType(userGroupAdd),
    oncePerWish((wish) => {
      const { name, icon, groupType, permission } = wish.payload;
      /** The screen has closed by then, so it opens again with what was typed. */
      const reopen = () => dispatch(navigateTo(RouteNames.AddGroup, { draft: { name, icon, permission } }));
      const refuse = (code?: number) =>
        code === RefusalCode.nameTaken
          ? nameTakenInfo(reopen)
          : showInfo(strings.dialogs.error, groups.unableToAdd, reopen);
      return of(wish).pipe(
        checkConnectionBefore(() =>
          concat(
            of(navigateBack()),
            addOnce<{ id?: number; code?: number }>({
              wish: wish.payload,
              add$: () => userGroupService.userGroupAdd(name, icon, groupType, permission),
              find$: findAdded$(name, getState(), { userGroupService }),
            }).pipe(
              mergeMap(({ id, code }) => {
                if (id === undefined) return of(refuse(code));
                return userGroupService.get$(id).pipe(
                  mergeMap(({ data }) => [
                    appendUserGroup(id, data),
                    ...(data.threadID === undefined ? [] : [openGroup(data.threadID, id)]),
                  ]),
                  // It was made all the same.
                  catchFailure(userGroupGetList()),
                );
              }),
              answerFailure((failure) => [refuse(getErrorResponseData(failure)?.code)]),
            ),
          ),
        ),
      );
    }),
  );
};

const setGroupEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(setGroup),
    oncePerWish((wish) => {
      const { id, name, icon } = wish.payload;
      const leave = leaveScreen(services);
      const refuse = (code?: number) => [
        code === RefusalCode.nameTaken ? nameTakenInfo() : showInfo(strings.dialogs.error, strings.dialogs.errorSave),
      ];
      return of(wish).pipe(
        checkConnectionBefore(() =>
          services.userGroupService.setGroup(id, name, icon).pipe(
            mergeMap(({ code }) => {
              if (code !== 0) return refuse(code);
              services.InfoBlock.showDoneBlock();
              return concat(refreshGroup$(id, services), defer(leave));
            }),
            answerFailure((failure) => refuse(getErrorResponseData(failure)?.code)),
          ),
        ),
        withAddonsProgress,
      );
    }),
  );

const deleteGroupEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(deleteGroup),
    oncePerWish((wish) => {
      const { id } = wish.payload;
      return of(wish).pipe(
        checkConnectionBefore(() => {
          const below = screenBelowGroup(services, id) as RouteName | undefined;
          return concat(
            below ? of(backTo(below)) : EMPTY,
            services.userGroupService.deleteGroup(id).pipe(
              onlyDone,
              tap(() => services.InfoBlock.showDeletedBlock()),
              map(() => userGroupGetList('all')),
              catchError(handleServerError(strings.dialogs.errorDelete)),
            ),
          );
        }),
      );
    }),
  );

const getUserGroupEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(getUserGroup),
    checkConnectionBefore(({ payload: { id } }) => refreshGroup$(id, services).pipe(withAddonsProgress)),
  );

export const groupEpics = combineEpics(
  userGroupGetListEpic,
  userGroupAddEpic,
  setGroupEpic,
  deleteGroupEpic,
  getUserGroupEpic,
);
