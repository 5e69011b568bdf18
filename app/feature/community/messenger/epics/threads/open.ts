import { catchError, concat, EMPTY, filter, mergeMap, type Observable, of, switchMap, takeUntil } from 'rxjs';
import { navigateTo, replaceTo } from '@/common/navigation/actions';
import { untilScreenLeft } from '@/common/navigation/rememberScreen';
import { isBeingFilled } from '@/common/navigation/unsaved';
import { getGroupNotification, getUserProfiles } from '@/common/user/requests/actions';
import { catchFailure, handleServerError } from '@/core/requests/helpers';
import { switchPer } from '@/core/requests/switchPer';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { getUserList, userGroupGetList } from '@/feature/community/groups/actions';
import { openNewMessageCompose } from '@/feature/community/messenger/actions/compose';
import { saveThreadById } from '@/feature/community/messenger/actions/threadStore';
import {
  checkTrainerProfile,
  createNewThread,
  getThreadById,
  getThreadMessages,
  openGroup,
  openGroupById,
  openImportWodScreen,
  openMessengerThread,
  openThreadByUserId,
  switchMessengerThread,
  switchThreadByUserId,
} from '@/feature/community/messenger/actions/threads';
import { findPrivateThread, getTrainerIdFromUserSettings } from '@/feature/community/messenger/selectors/threads';
import { getCurrentUserId } from '@/feature/community/messenger/selectors/users';
import { isThreadKey, threadKey } from '@/feature/community/messenger/threadKey';

/**
 * True if another conversation is in front. The new conversation replaces it, so that users don't have to go back through all
 * conversations that they have opened from notifications. But a conversation stays open if its camera contains a recorded video.
 */
const isInAnother = (threadId: number, { NavigationService: { selectors } }: Services) => {
  const key = selectors.currentScreenKey();
  return key !== undefined && isThreadKey(key) && key !== threadKey(threadId) && !isBeingFilled(key);
};

const openThreadEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(openMessengerThread),
    mergeMap(({ payload: { threadId } }): Action[] =>
      isInAnother(threadId, services)
        ? [switchMessengerThread(threadId)]
        : [
            getThreadById(threadId),
            getThreadMessages(threadId),
            navigateTo(services.RouteNames.MessengerThreadV4, { threadId }, threadKey(threadId)),
          ],
    ),
  );

const switchThreadEpic: Epic = (actions, _store, { RouteNames }) =>
  actions.pipe(
    ofType(switchMessengerThread),
    mergeMap(({ payload: { threadId } }) => [
      getThreadById(threadId),
      replaceTo(RouteNames.MessengerThreadV4, { threadId }, threadKey(threadId)),
      getThreadMessages(threadId),
    ]),
  );

const showLoadError = handleServerError(strings.dialogs.unableToLoad);

/**
 * Searches for the thread with another user and opens it. If there is none, dispatches the actions from `otherwise`. Without a
 * connection, opens the thread if the store contains it.
 */
const findThread$ = (
  services: Services,
  state: RootState,
  recipientId: number,
  open: (threadId: number) => Action,
  otherwise: () => Action[],
) =>
  services.messengerService
    .getThread({ recipients: [recipientId], userID: getCurrentUserId(state), view: 'userList' })
    .pipe(
      mergeMap(({ thread }) => (thread ? [saveThreadById(thread), open(thread.threadID)] : otherwise())),
      catchError((failure) => {
        const known = findPrivateThread(recipientId)(state);
        return known === undefined ? showLoadError(failure) : of(open(known));
      }),
      untilScreenLeft(services),
    );

/** Cancels the opening of a thread if the user opens another conversation first. */
const unlessAnotherOpens = (actions: Observable<Action>, [recipientId]: number[]) =>
  takeUntil<Action>(
    actions.pipe(
      ofType(openMessengerThread, openGroup, openNewMessageCompose, openThreadByUserId),
      filter((action) => !openThreadByUserId.match(action) || action.payload.recipientId !== recipientId),
    ),
  );

const openThreadByUserIdEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(openThreadByUserId),
    // A second press starts the search again and cancels the first one, so that only one thread opens.
    switchMap(({ payload: { recipientId } }) =>
      findThread$(services, getState(), recipientId, openMessengerThread, () => {
        const { RouteNames, User } = services;
        const state = getState();
        // True if the user may start this conversation. A client without full access can't write to their trainer first.
        const mayBegin = recipientId !== getTrainerIdFromUserSettings(state) || User.isFullAccessMember(state);
        return [mayBegin ? createNewThread([recipientId]) : navigateTo(RouteNames.EmptyMainTrainerThread)];
      }).pipe(unlessAnotherOpens(actions, [recipientId]), untilScreenLeft(services)),
    ),
  );

const switchThreadByUserIdEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(switchThreadByUserId),
    switchMap(({ payload: { recipientId } }) =>
      findThread$(services, getState(), recipientId, switchMessengerThread, () =>
        recipientId === getTrainerIdFromUserSettings(getState())
          ? [replaceTo(services.RouteNames.EmptyMainTrainerThread)]
          : [],
      ),
    ),
  );

const createNewThreadEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(createNewThread),
    mergeMap(({ payload: { recipients } }) =>
      services.messengerService.createThread(recipients, getCurrentUserId(getState())).pipe(
        untilScreenLeft(services),
        mergeMap(({ threadsID }) => (threadsID ? of(openMessengerThread(threadsID)) : EMPTY)),
        catchError(showLoadError),
        unlessAnotherOpens(actions, recipients),
      ),
    ),
  );

const getThreadByIdEpic: Epic = (actions, { getState }, { messengerService }) =>
  actions.pipe(
    ofType(getThreadById),
    // Every new message reloads the thread. Only the latest response is needed, because it contains the newest message.
    switchPer(
      ({ payload }) => payload.threadId,
      ({ payload: { threadId } }) =>
        messengerService.getThread({ threadID: threadId, userID: getCurrentUserId(getState()), view: 'threadID' }).pipe(
          mergeMap(({ thread }) => (thread ? of(saveThreadById(thread)) : EMPTY)),
          catchFailure(),
        ),
    ),
  );

const openGroupEpic: Epic = (actions, _store, services) =>
  actions.pipe(
    ofType(openGroup),
    mergeMap(({ payload: { threadId, groupId } }) => {
      const { GroupThreadV4 } = services.RouteNames;
      const params = { threadId, groupId };
      return [
        getThreadById(threadId),
        getThreadMessages(threadId),
        isInAnother(threadId, services)
          ? replaceTo(GroupThreadV4, params, threadKey(threadId))
          : navigateTo(GroupThreadV4, params, threadKey(threadId)),
        getUserList(groupId),
        getGroupNotification({ threadId }),
      ];
    }),
  );

const openGroupByIdEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(openGroupById),
    mergeMap(({ payload: { groupId } }) => {
      if (!groupId) return EMPTY;
      const known = getState().userGroups.data.find(({ id }) => id === groupId);
      if (known?.threadID) return of(openGroup(known.threadID, groupId));
      return concat(
        of(userGroupGetList()),
        services.userGroupService.get$(groupId).pipe(
          untilScreenLeft(services),
          mergeMap(({ data }) => (data.threadID ? of(openGroup(data.threadID, groupId)) : EMPTY)),
          catchError(showLoadError),
        ),
      );
    }),
  );

/** The members of a group are also the users of its thread, so reload both. */
const updateCcUsersEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(getUserList),
    mergeMap(({ payload }) => {
      const group = getState().userGroups.data.find(({ id }) => id === payload.id);
      return group?.threadID ? of(getThreadById(group.threadID)) : EMPTY;
    }),
  );

const checkTrainerProfileEpic: Epic = (actions, { getState }, { User }) =>
  actions.pipe(
    ofType(checkTrainerProfile),
    mergeMap(({ payload: { trainerID } }) =>
      User.profileById(getState(), trainerID) ? EMPTY : of(getUserProfiles([trainerID])),
    ),
  );

const openImportWodEpic: Epic = (actions, _store, { QlUsage, RouteNames }) =>
  actions.pipe(
    ofType(openImportWodScreen),
    mergeMap(({ payload: { threadId } }) => [
      qlUsageThrowEvent(QlUsage.EVENT_ACTION.GROUPS_MSG_WOD_CLICK),
      navigateTo(RouteNames.ImportWodScreen, { threadId }),
    ]),
  );

export const openThreadEpics = combineEpics(
  openThreadEpic,
  switchThreadEpic,
  openThreadByUserIdEpic,
  switchThreadByUserIdEpic,
  createNewThreadEpic,
  getThreadByIdEpic,
  openGroupEpic,
  openGroupByIdEpic,
  updateCcUsersEpic,
  checkTrainerProfileEpic,
  openImportWodEpic,
);
