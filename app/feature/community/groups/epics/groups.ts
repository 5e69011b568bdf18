import { catchError, concat, EMPTY, from, map, merge, mergeMap, of, tap, toArray } from 'rxjs';
import { navigateBack, navigateTo } from '@/common/navigation/actions';
import { rememberScreen } from '@/common/navigation/rememberScreen';
import { RouteNames } from '@/common/navigation/routeNames';
import { endForm } from '@/common/workflow/endForm';
import { showInfo } from '@/core/requests/actions';
import { exhaustRepeats } from '@/core/requests/exhaustRepeats';
import {
  answerFailure,
  catchFailure,
  checkConnectionBefore,
  getErrorCode,
  getErrorResponseData,
  handleServerError,
} from '@/core/requests/helpers';
import { RefusalCode } from '@/core/server/refusalCodes';
import { onceReopened } from '@/core/socket/onceReopened';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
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
import { closeGroup, refreshGroup$, whileSaving } from '@/feature/community/groups/epics/shared';
import { getGroupMembers, getUserGroups } from '@/feature/community/groups/selectors';
import { openGroup } from '@/feature/community/messenger/actions/threads';

const { messenger, groups } = strings;
const nameTakenInfo = (onPress?: () => void) =>
  showInfo(messenger.groupNameExistsErrTitle, messenger.groupNameExistsErrDescript, onPress);

const userGroupGetListEpic: Epic = (actions, { getState }, { userGroupService, InfoBlock, User }) => {
  let asked = 0;
  let shown = 0;
  return actions.pipe(
    ofType(userGroupGetList),
    onceReopened(actions),
    mergeMap(({ payload: { view, start, count, triggerInfoJoinBlock } }) => {
      const request = ++asked;
      return userGroupService
        .userGroupGetList$(view || (User.isTrainer(getState()) ? 'all' : 'mine'), start, count)
        .pipe(
          mergeMap((body) => {
            if (triggerInfoJoinBlock) InfoBlock.showJoinedBlock();
            // Ignores an older response if the response to a newer request is already in the store.
            if (request < shown) return EMPTY;
            shown = request;
            return of(userGroupsSave(body));
          }),
          answerFailure((failure) => (request < shown ? [] : [userGroupsFailed(getErrorCode(failure))])),
        );
    }),
  );
};

/**
 * Adds a group. The form closes at once, and opens again if the request fails. Ignores a second press on "Save", because it
 * would close the screen behind the form.
 */
const userGroupAddEpic: Epic = (actions, { dispatch, getState }, services) =>
  actions.pipe(
    ofType(userGroupAdd),
    exhaustRepeats((asked) => {
      const { name, icon, groupType, permission } = asked.payload;
      const { userGroupService } = services;
      const reopen = () => dispatch(navigateTo(RouteNames.AddGroup));
      const known = getUserGroups(getState()).map(({ id }) => id);
      return of(asked).pipe(
        checkConnectionBefore(() => {
          // Runs only after the form has closed, so that the request is assigned to the screen behind the form. If the user
          // tries again in a new form, the app then knows about the first request, and checks whether the group was already
          // added.
          const make = () => {
            const isWaiting = rememberScreen(services);
            return userGroupService.userGroupAdd(name, icon, groupType, permission, known).pipe(
              mergeMap((id) =>
                userGroupService.get$(id).pipe(
                  map(({ data }): Action[] => [
                    appendUserGroup(id, data),
                    ...(data.threadID !== undefined && isWaiting() ? [openGroup(data.threadID, id)] : []),
                  ]),
                  // The group was added but can't be loaded. So reload the list of groups instead.
                  catchFailure([userGroupGetList()]),
                ),
              ),
            );
          };
          const made$ = from(Promise.resolve()).pipe(
            mergeMap(make),
            endForm(services, (next) => next),
            answerFailure((failure) => [
              getErrorResponseData(failure)?.code === RefusalCode.nameTaken
                ? nameTakenInfo(reopen)
                : showInfo(strings.dialogs.error, groups.unableToAdd, reopen),
            ]),
          );
          // Starts the request before the form closes. Otherwise the form's entries would be deleted, and the user would have
          // to enter them again after a failure.
          return merge(made$, of(navigateBack()));
        }),
      );
    }),
  );

/** Saves only the changed fields of a group, because another leader may have changed the others in the meantime. */
const setGroupEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(setGroup),
    mergeMap((asked) => {
      const { id, seen, ...edited } = asked.payload;
      const { InfoBlock, userGroupService } = services;
      return of(asked).pipe(
        checkConnectionBefore(() =>
          userGroupService.setGroup(id, { seen, edited }).pipe(
            tap(() => InfoBlock.showDoneBlock()),
            mergeMap(() => refreshGroup$(id, services).pipe(toArray())),
            endForm(services, (next) => next),
            answerFailure((failure) => [
              getErrorResponseData(failure)?.code === RefusalCode.nameTaken
                ? nameTakenInfo()
                : showInfo(strings.dialogs.error, strings.dialogs.errorSave),
            ]),
          ),
        ),
        whileSaving(id),
      );
    }),
  );

const deleteGroupEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(deleteGroup),
    checkConnectionBefore(({ payload: { id } }) => {
      const members = (getGroupMembers(id)(getState()) ?? []).map((member) => member.id);
      return concat(
        from(closeGroup(services, id)),
        services.userGroupService.deleteGroup(id, members).pipe(
          tap(() => services.InfoBlock.showDeletedBlock()),
          map(() => userGroupGetList('all')),
          catchError(handleServerError(strings.dialogs.errorDelete, [userGroupGetList('all')])),
        ),
      );
    }),
  );

const getUserGroupEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(getUserGroup),
    mergeMap(({ payload: { id } }) => refreshGroup$(id, services)),
  );

export const groupEpics = combineEpics(
  userGroupGetListEpic,
  userGroupAddEpic,
  setGroupEpic,
  deleteGroupEpic,
  getUserGroupEpic,
);
