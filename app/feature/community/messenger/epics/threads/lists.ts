import {
  concat,
  EMPTY,
  exhaustMap,
  filter,
  forkJoin,
  ignoreElements,
  map,
  mergeMap,
  of,
  switchMap,
  tap,
  throttleTime,
} from 'rxjs';
import { navigateBack } from '@/common/navigation/actions';
import { appLoggedIn } from '@/core/appEvents/actions';
import { catchFailure } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { userGroupSaveUnreadCount } from '@/feature/community/groups/actions';
import { deleteMessage, updateMessageData } from '@/feature/community/messenger/actions/messageStore';
import {
  clientPrivateThreadsError,
  clientThreadsAppend,
  clientThreadsSave,
  threadArchived,
  threadListLoading,
  threadListLoadingMore,
  threadsAppend,
  threadsSave,
  threadsUnread,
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
} from '@/feature/community/messenger/selectors/threads';
import { getCurrentUserId } from '@/feature/community/messenger/selectors/users';
import { COUNT, type ThreadKind, type UnreadCount } from '@/feature/community/messenger/types';

const NEXT_PAGE = 20;

const getUserThreadsEpic: Epic = (actions, { getState }, { messengerService }) =>
  actions.pipe(
    ofType(fetchThreadList),
    switchMap(({ payload: { count } }) => {
      const state = getState();
      const request = { userID: getCurrentUserId(state), view: getThreadsViewFilter(state), start: 0 };
      return concat<Action[]>(
        of(threadListLoading(true), trainerThreadsError(false)),
        messengerService.getThreads({ ...request, count: count ?? COUNT }).pipe(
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

const appendUserThreadsEpic: Epic = (actions, { getState }, { messengerService }) =>
  actions.pipe(
    ofType(appendThreads),
    exhaustMap(() => {
      const state = getState();
      const start = once(getThreadsList(state)).length;
      if (start >= getThreadsTotal(state)) return EMPTY;
      const request = { userID: getCurrentUserId(state), view: getThreadsViewFilter(state), start, count: NEXT_PAGE };
      return concat<Action[]>(
        of(threadListLoadingMore(true)),
        messengerService.getThreads(request).pipe(
          // Another view was chosen meanwhile, and its list isn't continued by this one.
          mergeMap((page) => (getThreadsViewFilter(getState()) === request.view ? [threadsAppend(page)] : [])),
          catchFailure(),
        ),
        of(threadListLoadingMore(false)),
      );
    }),
  );

const appendClientsThreadsEpic: Epic = (actions, { getState }, { messengerService }) =>
  actions.pipe(
    ofType(appendClientThreads),
    exhaustMap(({ payload: { clientId } }) => {
      const state = getState();
      const start = once(getClientsThreadList(clientId)(state)).length;
      if (start >= getClientsThreadsTotal(clientId)(state)) return EMPTY;
      const request = {
        userID: getCurrentUserId(state),
        view: 'byClient',
        start,
        count: NEXT_PAGE,
        clientID: clientId,
      };
      return concat<Action[]>(
        of(threadListLoadingMore(true, clientId)),
        messengerService.getThreads(request).pipe(
          map((page) => clientThreadsAppend(clientId, page)),
          catchFailure(),
        ),
        of(threadListLoadingMore(false, clientId)),
      );
    }),
  );

const updateThreadsListEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(updateThreadList),
    map(() => fetchThreadList(Math.max(getThreadsList(getState()).length, COUNT))),
  );

/** The list shows the newest message of each thread, which may have been that one. */
const changedMessageEpic: Epic = (actions) =>
  actions.pipe(
    ofType(deleteMessage, updateMessageData),
    filter(({ payload }) => !isLocalId(payload.messageId) && (!('data' in payload) || payload.data.body !== undefined)),
    map(() => updateThreadList()),
  );

const toRecord = ({ count = 0, unread = count > 0 }: Partial<UnreadCount>): UnreadCount => ({ count, unread });

const getThreadsUnreadEpic: Epic = (actions, { getState }, { messengerService, PushNotifications }) =>
  actions.pipe(
    ofType(getThreadsUnread, appLoggedIn),
    // A count that was asked for before a thread was read or marked is out of date.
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

const setThreadStatusEpic: Epic = (actions, _store, { messengerService }) =>
  actions.pipe(
    ofType(setThreadStatus),
    mergeMap(({ payload: { threadId, status } }) =>
      messengerService.setStatus(threadId, status).pipe(
        mergeMap(() => [getThreadsUnread(), getThreadById(threadId), updateThreadList()]),
        catchFailure(),
      ),
    ),
  );

const setArchiveThreadEpic: Epic = (actions, _store, { messengerService }) =>
  actions.pipe(
    ofType(setArchiveThread),
    mergeMap(({ payload: { threadId, isArchived } }) =>
      concat(
        of(navigateBack()),
        messengerService.setArchive(threadId, isArchived).pipe(
          mergeMap(() => [threadArchived(threadId, isArchived), updateThreadList()]),
          catchFailure(),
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
  appendUserThreadsEpic,
  appendClientsThreadsEpic,
  updateThreadsListEpic,
  changedMessageEpic,
  getThreadsUnreadEpic,
  setThreadStatusEpic,
  setArchiveThreadEpic,
  typingEpic,
);
