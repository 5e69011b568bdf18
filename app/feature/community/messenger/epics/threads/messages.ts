import {
  buffer,
  concat,
  concatMap,
  debounceTime,
  defer,
  EMPTY,
  filter,
  groupBy,
  map,
  merge,
  mergeMap,
  type Observable,
  of,
  share,
  startWith,
  switchMap,
  take,
} from 'rxjs';
import { answerFailure, getErrorResponseData } from '@/core/requests/helpers';
import { pagesEpic } from '@/core/requests/pages';
import type { SocketEvent } from '@/core/socket/types';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { groupUpdateUnread, userGroupGetList } from '@/feature/community/groups/actions';
import {
  addNewMessage,
  deleteMessage,
  messagesAppendDocument,
  messagesDocument,
  updateLastMessageId,
  updateMessageData,
  updateMessageId,
  updateMessagesDocument,
} from '@/feature/community/messenger/actions/messageStore';
import { appendMessagesProgress, loadMessagesProgress } from '@/feature/community/messenger/actions/progress';
import { receiveNewMessage } from '@/feature/community/messenger/actions/socket';
import {
  clearLoadMessagesError,
  fileUploadFailed,
  loadMessagesError,
  messageIsSending,
  setLastMessageId,
  threadNotFoundError,
} from '@/feature/community/messenger/actions/threadStore';
import {
  appendMessages,
  getThreadById,
  getThreadMessages,
  getThreadsUnread,
  markThreadRead,
  updateThreadList,
  updateThreadMessageList,
} from '@/feature/community/messenger/actions/threads';
import { countSent, isLocalId, once } from '@/feature/community/messenger/messageIds';
import {
  getLastMessageIdByThreadId,
  getMessageById,
  getMessagesByThreadId,
  getMessagesTotal,
  getPlace,
  isSendingFromHere,
} from '@/feature/community/messenger/selectors/messages';
import { getCurrentUserId } from '@/feature/community/messenger/selectors/users';
import type { MessageId, MessagePage } from '@/feature/community/messenger/types';

const PAGE = 20;
/** Messages of one's own that arrive within so many milliseconds of each other update the list of threads together. */
const BURST = 300;
/** The number of threads that are loaded one by one. */
const FEW_THREADS = 3;
const THREAD_NOT_FOUND = 403;

const idsOf = ({ getState }: StoreHandle, threadId: number) =>
  (getMessagesByThreadId(threadId)(getState()) ?? []).filter((id) => !isLocalId(id));

/** What was deleted while the page was on its way doesn't come back with it. */
const withoutDeleted = ({ getState }: StoreHandle, page: MessagePage, before: Set<MessageId>): MessagePage => {
  const { messages = [], total } = page;
  const there = messages.filter(({ messageID: id }) => !before.has(id) || getMessageById(id)(getState()));
  const deleted = messages.length - there.length;
  return deleted ? { ...page, messages: there, total: total && total - deleted } : page;
};

/** Has the page stored with `store`, and tells how its loading goes. */
export const handleGetMessagesResponse =
  (store: StoreHandle, threadId: number, save: typeof messagesDocument | typeof updateMessagesDocument) =>
  (answer: Observable<MessagePage>): Observable<Action> =>
    defer(() => {
      const before = new Set<MessageId>(idsOf(store, threadId));
      return concat(
        of(loadMessagesProgress(threadId, true), clearLoadMessagesError(threadId)),
        answer.pipe(
          map((page) => withoutDeleted(store, page, before)),
          mergeMap((page) => {
            // What came over the socket or was sent meanwhile may be missing in the page.
            const ids = idsOf(store, threadId);
            // Older ones that were loaded meanwhile stand before all that was there.
            const oldest = ids.findIndex((id) => before.has(id));
            const arrived = ids.slice(oldest + 1).filter((id) => !before.has(id));
            const last = page.messages?.at(-1)?.messageID;
            const newest = arrived.at(-1) ?? last;
            return [
              save(threadId, page, arrived.length ? arrived : undefined),
              ...(newest === undefined ? [] : [setLastMessageId(threadId, newest)]),
            ];
          }),
          answerFailure((failure) => [
            getErrorResponseData(failure)?.code === THREAD_NOT_FOUND
              ? threadNotFoundError(threadId)
              : loadMessagesError(threadId),
          ]),
        ),
        of(loadMessagesProgress(threadId, false)),
      );
    });

/** The first page, or all up to where the reader left the thread. */
const countToPlace = ({ getState }: StoreHandle, threadId: number) => {
  const place = getPlace(threadId)(getState());
  if (place === undefined) return PAGE;
  const ids = once(getMessagesByThreadId(threadId)(getState()) ?? []);
  return countSent(ids.slice(ids.indexOf(place))) + PAGE;
};

const getMessagesEpic: Epic = (actions, store, { messengerService }) =>
  actions.pipe(
    ofType(getThreadMessages),
    mergeMap(({ payload: { threadId, count = countToPlace(store, threadId) } }) =>
      messengerService.getMessages(threadId, count).pipe(handleGetMessagesResponse(store, threadId, messagesDocument)),
    ),
  );

const updateThreadMessagesEpic: Epic = (actions, store, { messengerService }) =>
  actions.pipe(
    ofType(updateThreadMessageList),
    mergeMap(({ payload: { threadId } }) => {
      const count = Math.max(countSent(getMessagesByThreadId(threadId)(store.getState())), PAGE);
      return messengerService
        .getMessages(threadId, count)
        .pipe(handleGetMessagesResponse(store, threadId, updateMessagesDocument));
    }),
  );

const appendMessagesEpic = pagesEpic({
  next: appendMessages,
  getKey: ({ payload }) => payload.threadId,
  getHeld: (state, { key: threadId }) => ({
    rows: once(getMessagesByThreadId(threadId)(state) ?? []).filter((id) => !isLocalId(id)),
    total: getMessagesTotal(threadId)(state) ?? 0,
  }),
  idKey: 'messageID',
  load: ({ key: threadId, start }, _state, { messengerService }) =>
    messengerService
      .getMessages(threadId, PAGE, start)
      .pipe(map(({ messages = [], total }) => ({ rows: messages, total }))),
  store: ({ isLoading, page }, { key: threadId }) => [
    ...(page ? [messagesAppendDocument(threadId, { messages: page.rows, total: page.total })] : []),
    appendMessagesProgress(threadId, isLoading),
  ],
  // A list that was loaded anew may end earlier: the page wouldn't join on to it.
  until: (actions, threadId) =>
    actions.pipe(
      ofType(messagesDocument, updateMessagesDocument),
      filter(({ payload }) => payload.threadId === threadId),
    ),
  isOwn: true,
});

export const markRead$ = (
  threadId: number,
  isOfGroup: boolean,
  { getState }: StoreHandle,
  { messengerService }: Pick<Services, 'messengerService'>,
) =>
  messengerService.setLastVisitedTime({ threadID: threadId, userID: getCurrentUserId(getState()) }).pipe(
    mergeMap((): Action[] => [
      getThreadsUnread(),
      isOfGroup ? groupUpdateUnread({ threadID: threadId, totalUnreadMessages: 0 }) : getThreadById(threadId),
    ]),
    // The server may know it all the same.
    answerFailure(() => [getThreadsUnread(), getThreadById(threadId)]),
  );

const markThreadReadEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(markThreadRead),
    mergeMap(({ payload: { threadId, group = false } }) => markRead$(threadId, group, store, services)),
  );

const isOwn = ({ sender }: SocketEvent, state: RootState) => sender?.id === getCurrentUserId(state);

const catchUp = (threadId: number, state: RootState) =>
  getMessagesByThreadId(threadId)(state) ? [updateThreadMessageList(threadId)] : [];

const newMessageEpic: Epic = (actions, { getState }, { messengerService }) =>
  actions.pipe(
    ofType(receiveNewMessage),
    map(({ payload }) => payload.messageEvent),
    filter((event) => !isOwn(event, getState())),
    groupBy(({ threadID }) => threadID),
    // A thread's messages are fetched one after the other, so that they are listed as they were written.
    mergeMap((ofThread) =>
      ofThread.pipe(
        concatMap(({ threadID, messageID, userGroupID }) => {
          const isKnown = messageID === undefined || getMessageById(messageID)(getState()) !== undefined;
          if (isKnown || threadID === undefined) return EMPTY;
          const news = [userGroupID ? userGroupGetList() : getThreadById(threadID), getThreadsUnread()];
          // A link gets its preview a moment later, which is told of before the message is there.
          const changed$ = actions.pipe(
            ofType(updateMessageData, deleteMessage),
            filter(({ payload }) => payload.messageId === messageID),
          );
          return changed$.pipe(
            startWith(undefined),
            switchMap(() => messengerService.getMessage(messageID)),
            take(1),
            mergeMap((message) => [addNewMessage(threadID, message), setLastMessageId(threadID, messageID), ...news]),
            // The next ones would stand there without it.
            answerFailure(() => [...catchUp(threadID, getState()), ...news]),
          );
        }),
      ),
    ),
  );

/**
 * What its user writes on another device. The server tells of it as it does of what leaves from here, which stands there already
 * and gets its id with the answer. So that comes first, and should it get lost, the thread's messages say what has arrived.
 */
const ownMessageEpic: Epic = (actions, { getState }) => {
  const arrived$ = actions.pipe(
    ofType(receiveNewMessage),
    map(({ payload }) => payload.messageEvent),
    filter((event) => isOwn(event, getState())),
    mergeMap(({ threadID, messageID, userGroupID }) => {
      if (threadID === undefined || messageID === undefined) return EMPTY;
      const isKnown = () => getMessageById(messageID)(getState()) !== undefined;
      return actions.pipe(
        ofType(updateMessageId, messageIsSending, fileUploadFailed, deleteMessage),
        startWith(undefined),
        filter(() => isKnown() || !isSendingFromHere(threadID)(getState())),
        take(1),
        filter(() => !isKnown()),
        map(() => ({ threadID, userGroupID })),
      );
    }),
    share(),
  );
  return merge(
    arrived$.pipe(mergeMap(({ threadID }) => catchUp(threadID, getState()))),
    // A message to many clients arrives in as many threads at once. One request for the list replaces one for each thread.
    arrived$.pipe(
      buffer(arrived$.pipe(debounceTime(BURST))),
      mergeMap((messages) => {
        const threads = new Set(messages.flatMap(({ threadID, userGroupID }) => (userGroupID ? [] : threadID)));
        return [
          ...(messages.some(({ userGroupID }) => userGroupID) ? [userGroupGetList()] : []),
          ...(threads.size > FEW_THREADS ? [updateThreadList()] : [...threads].map((id) => getThreadById(id))),
          getThreadsUnread(),
        ];
      }),
    ),
  );
};

const updateLastMessageIdEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(updateLastMessageId),
    mergeMap(({ payload: { threadId } }) => {
      const last = getLastMessageIdByThreadId(threadId)(getState());
      return last === undefined ? EMPTY : of(setLastMessageId(threadId, last));
    }),
  );

export const messageListEpics = combineEpics(
  getMessagesEpic,
  updateThreadMessagesEpic,
  appendMessagesEpic,
  markThreadReadEpic,
  newMessageEpic,
  ownMessageEpic,
  updateLastMessageIdEpic,
);
