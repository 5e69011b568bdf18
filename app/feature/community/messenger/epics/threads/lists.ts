import {
  catchError,
  concat,
  filter,
  forkJoin,
  ignoreElements,
  map,
  mergeMap,
  of,
  switchMap,
  take,
  tap,
  throttleTime,
} from 'rxjs';
import { navigateBack } from '@/common/navigation/actions';
import { appLoggedIn } from '@/core/appEvents/actions';
import { catchFailure, handleServerError } from '@/core/requests/helpers';
import { pagesEpic } from '@/core/requests/pages';
import { repeatIf } from '@/core/requests/repeatIf';
import { onceReopened } from '@/core/socket/onceReopened';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { userGroupSaveUnreadCount } from '@/feature/community/groups/actions';
import { deleteMessage, updateMessageData, updateMessageId } from '@/feature/community/messenger/actions/messageStore';
import {
  clientPrivateThreadsError,
  clientThreadsAppend,
  clientThreadsSave,
  saveThreadById,
  threadArchived,
  threadListLoading,
  threadListLoadingMore,
  threadsAppend,
  threadsSave,
  threadsUnread,
  threadsViewFilter,
  trainerThreadsError,
} from '@/feature/community/messenger/actions/threadStore';
import {
  appendClientThreads,
  appendThreads,
  fetchClientThreadList,
  fetchThreadList,
  getThreadById,
  getThreadsUnread,
  sendThreadTyping,
  setArchiveThread,
  setThreadStatus,
  updateThreadList,
} from '@/feature/community/messenger/actions/threads';
import { isLocalId, once } from '@/feature/community/messenger/messageIds';
import {
  getClientsThreadList,
  getClientsThreadsTotal,
  getThreadsList,
  getThreadsTotal,
  getThreadsViewFilter,
  threadProgressLoading,
} from '@/feature/community/messenger/selectors/threads';
import { getCurrentUserId } from '@/feature/community/messenger/selectors/users';
import { COUNT, type ThreadKind, type ThreadPage, type UnreadCount } from '@/feature/community/messenger/types';

const NEXT_PAGE = 20;

const getUserThreadsEpic: Epic = (actions, { getState }, { messengerService }) =>
  actions.pipe(
    ofType(fetchThreadList),
    onceReopened(actions),
    switchMap(({ payload: { count } }) => {
      const state = getState();
      const request = { userID: getCurrentUserId(state), view: getThreadsViewFilter(state), start: 0 };
      return concat<Action[]>(
        of(threadListLoading(true), trainerThreadsError(false)),
        messengerService.getThreads({ ...request, count: count ?? COUNT }).pipe(
          // A thread that was loaded meanwhile may be newer than the list, for example because the user has read it.
          repeatIf(actions.pipe(ofType(saveThreadById), take(1))),
          map((page) => threadsSave(page)),
          catchFailure(trainerThreadsError(true)),
        ),
        of(threadListLoading(false)),
      );
    }),
  );

const getClientThreads: Epic = (actions, { getState }, { messengerService }) =>
  actions.pipe(
    ofType(fetchClientThreadList),
    switchMap(({ payload: { clientID } }) => {
      const request = { userID: getCurrentUserId(getState()), view: 'byClient', start: 0, count: COUNT, clientID };
      return concat<Action[]>(
        of(threadListLoading(true, clientID), clientPrivateThreadsError(false)),
        messengerService.getThreads(request).pipe(
          map((page) => clientThreadsSave(clientID, page)),
          catchFailure(clientPrivateThreadsError(true)),
        ),
        of(threadListLoading(false, clientID)),
      );
    }),
  );

const toRows = map(({ threads, total }: ThreadPage) => ({ rows: threads, total }));

const nextThreadsEpic = pagesEpic({
  next: appendThreads,
  isBusy: (state) => threadProgressLoading(state),
  // Counts each thread only once. After a new message, a thread may be in the list twice: at the top and at its old place.
  getHeld: (state) => ({ rows: once(getThreadsList(state)), total: getThreadsTotal(state) }),
  idKey: 'threadID',
  load: ({ start }, state, { messengerService }) => {
    const request = { userID: getCurrentUserId(state), view: getThreadsViewFilter(state), start, count: NEXT_PAGE };
    return messengerService.getThreads(request).pipe(toRows);
  },
  store: ({ isLoading, page }) => [
    ...(page ? [threadsAppend({ threads: page.rows, total: page.total ?? 0 })] : []),
    threadListLoadingMore(isLoading),
  ],
  until: (actions) => actions.pipe(ofType(fetchThreadList, threadsViewFilter)),
  isOwn: true,
});

const nextClientThreadsEpic = pagesEpic({
  next: appendClientThreads,
  getKey: ({ payload }) => payload.clientId,
  isBusy: (state, { key: clientId }) => threadProgressLoading(state, clientId),
  getHeld: (state, { key: clientId }) => ({
    rows: once(getClientsThreadList(clientId)(state)),
    total: getClientsThreadsTotal(clientId)(state),
  }),
  idKey: 'threadID',
  load: ({ key: clientID, start }, state, { messengerService }) => {
    const request = { userID: getCurrentUserId(state), view: 'byClient', start, count: NEXT_PAGE, clientID };
    return messengerService.getThreads(request).pipe(toRows);
  },
  store: ({ isLoading, page }, { key: clientId }) => [
    ...(page ? [clientThreadsAppend(clientId, { threads: page.rows, total: page.total ?? 0 })] : []),
    threadListLoadingMore(isLoading, clientId),
  ],
  until: (actions, clientId) =>
    actions.pipe(
      ofType(fetchClientThreadList),
      filter(({ payload }) => payload.clientID === clientId),
    ),
  isOwn: true,
});

const updateThreadsListEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(updateThreadList),
    map(() => fetchThreadList(Math.max(getThreadsList(getState()).length, COUNT))),
  );

/**
 * Reloads the list of threads after a message was changed or deleted, because the list shows the newest message of each thread.
 */
const changedMessageEpic: Epic = (actions) =>
  actions.pipe(
    ofType(deleteMessage, updateMessageData),
    filter(({ payload }) => !isLocalId(payload.messageId) && (!('data' in payload) || payload.data.body !== undefined)),
    map(() => updateThreadList()),
  );

/** The user may have returned to the list before the server has stored the message. So update the thread in the list. */
const sentMessageEpic: Epic = (actions) =>
  actions.pipe(
    ofType(updateMessageId),
    map(({ payload }) => getThreadById(payload.threadId)),
  );

const toRecord = ({ count = 0, unread = count > 0 }: Partial<UnreadCount>): UnreadCount => ({ count, unread });

const getThreadsUnreadEpic: Epic = (actions, { getState }, { messengerService, PushNotifications }) =>
  actions.pipe(
    ofType(getThreadsUnread, appLoggedIn),
    onceReopened(actions),
    // If a thread was marked as read or unread during a request, the result is wrong. So a new request replaces the old one.
    switchMap(() => {
      const count$ = (kind: ThreadKind) => messengerService.getUnreadCount(getCurrentUserId(getState()), kind);
      return forkJoin([count$('normal'), count$('userGroup'), count$('all')]).pipe(
        mergeMap(async ([normal, userGroup, all]) => {
          const { count } = all;
          if (typeof count === 'number' && count >= 0) await PushNotifications.setBadgeCount(count);
          return [threadsUnread(toRecord(normal)), userGroupSaveUnreadCount(toRecord(userGroup))];
        }),
        mergeMap((saved) => saved),
        catchFailure(),
      );
    }),
  );

/** Users mark a thread as unread to remember that they have to reply. So show an error if that fails. */
const setThreadStatusEpic: Epic = (actions, { getState }, { InfoBlock, messengerService, User }) =>
  actions.pipe(
    ofType(setThreadStatus),
    mergeMap(({ payload: { threadId, status } }) =>
      messengerService.setStatus(threadId, status).pipe(
        mergeMap(() => {
          // If a trainer is working in a client's account, the thread stays open and doesn't show the change. So confirm it.
          if (User.isSwitchIntoSession(getState())) InfoBlock.showDoneBlock();
          return [getThreadsUnread(), getThreadById(threadId)];
        }),
        catchError(handleServerError(strings.dialogs.errorSave)),
      ),
    ),
  );

const setArchiveThreadEpic: Epic = (actions, { getState }, { messengerService }) =>
  actions.pipe(
    ofType(setArchiveThread),
    mergeMap(({ payload: { threadId, isArchived } }) =>
      concat(
        of(navigateBack()),
        messengerService.setArchive(threadId, isArchived, getCurrentUserId(getState())).pipe(
          mergeMap(() => [threadArchived(threadId, isArchived), updateThreadList()]),
          catchError(handleServerError(strings.dialogs.errorSave)),
        ),
      ),
    ),
  );

const TYPING_EVERY = 500;

const typingEpic: Epic = (actions, _store, { Ws }) =>
  actions.pipe(
    ofType(sendThreadTyping),
    throttleTime(TYPING_EVERY),
    tap(({ payload }) => {
      try {
        Ws.send({ ...payload, type: 'msg.typing' });
      } catch {
        console.log('Messaging typing is not sent');
      }
    }),
    ignoreElements(),
  );

export const threadListEpics = combineEpics(
  getUserThreadsEpic,
  getClientThreads,
  nextThreadsEpic,
  nextClientThreadsEpic,
  updateThreadsListEpic,
  changedMessageEpic,
  sentMessageEpic,
  getThreadsUnreadEpic,
  setThreadStatusEpic,
  setArchiveThreadEpic,
  typingEpic,
);
