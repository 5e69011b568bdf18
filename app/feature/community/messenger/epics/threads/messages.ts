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
  take,
} from 'rxjs';
import { answerFailure, getErrorResponseData } from '@/core/requests/helpers';
import { pagesEpic } from '@/core/requests/pages';
import { repeatIf } from '@/core/requests/repeatIf';
import type { SocketEvent } from '@/core/socket/types';
import type { Action } from '@/core/store/action';
import { type ActionStream, combineEpics, type Epic, ofType, type StoreHandle } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { groupUpdateUnread, userGroupGetList } from '@/feature/community/groups/actions';
import {
  addNewMessage,
  addReaction,
  deleteMessage,
  deleteReaction,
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
import { getSelectedThreadId } from '@/feature/community/messenger/selectors/compose';
import {
  getLastMessageIdByThreadId,
  getMessageById,
  getMessagesByThreadId,
  getMessagesTotal,
  getPlace,
  getThreadIdByMessageId,
  isSendingFromHere,
} from '@/feature/community/messenger/selectors/messages';
import { getCurrentUserId } from '@/feature/community/messenger/selectors/users';
import { threadKey } from '@/feature/community/messenger/threadKey';
import type { MessageId, MessagePage } from '@/feature/community/messenger/types';

const PAGE = 20;
/** The user's own messages that arrive within this many milliseconds of each other reload the thread list only once. */
const BURST = 300;
/** Up to this number, threads are loaded one by one. For more, the whole list is loaded. */
const FEW_THREADS = 3;
/** The most times that the load of a thread is repeated. Otherwise a thread that gets many reactions might never be loaded. */
const MOST_REPEATS = 2;
const THREAD_NOT_FOUND = 403;

const idsOf = ({ getState }: StoreHandle, threadId: number) =>
  (getMessagesByThreadId(threadId)(getState()) ?? []).filter((id) => !isLocalId(id));

/** Removes messages that were deleted while their page was loading. */
const withoutDeleted = ({ getState }: StoreHandle, page: MessagePage, before: Set<MessageId>): MessagePage => {
  const { messages = [], total } = page;
  const there = messages.filter(({ messageID: id }) => !before.has(id) || getMessageById(id)(getState()));
  const deleted = messages.length - there.length;
  return deleted ? { ...page, messages: there, total: total && total - deleted } : page;
};

/** Stores the loaded page with `save`, and reports the progress of the load. */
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
            // The page may lack messages that were sent, or arrived over the socket, while it was loading.
            const ids = idsOf(store, threadId);
            // Messages that the store didn't have before the request are new, except those at the beginning: these are older
            // messages that were loaded in the meantime.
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

/**
 * Repeats the load of a thread's messages if one of them is edited or gets a reaction meanwhile. Otherwise the response could
 * contain the old message.
 */
const repeatIfChanged = (actions: ActionStream, { getState }: StoreHandle, threadId: number) =>
  repeatIf(
    actions.pipe(
      ofType(updateMessageData, addReaction, deleteReaction),
      filter(({ payload }) => getThreadIdByMessageId(payload.messageId)(getState()) === threadId),
      take(MOST_REPEATS),
    ),
  );

/**
 * Returns how many messages to load, normally one page. If the user had scrolled up when they left the thread, loads enough to
 * reach the same place again, and a page more.
 */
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
      messengerService
        .getMessages(threadId, count)
        .pipe(repeatIfChanged(actions, store, threadId), handleGetMessagesResponse(store, threadId, messagesDocument)),
    ),
  );

const updateThreadMessagesEpic: Epic = (actions, store, { messengerService }) =>
  actions.pipe(
    ofType(updateThreadMessageList),
    mergeMap(({ payload: { threadId } }) => {
      const count = Math.max(countSent(getMessagesByThreadId(threadId)(store.getState())), PAGE);
      return messengerService
        .getMessages(threadId, count)
        .pipe(
          repeatIfChanged(actions, store, threadId),
          handleGetMessagesResponse(store, threadId, updateMessagesDocument),
        );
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
  // If the list is reloaded in the meantime, drops this page of older messages. Otherwise there might be a gap between the page
  // and the new list.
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
    // Reloads the thread after a failure, too, because the server may have marked it as read nevertheless.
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
    // Loads a thread's messages one after the other, so that they are listed in the order in which they were written.
    mergeMap((ofThread) =>
      ofThread.pipe(
        concatMap(({ threadID, messageID, userGroupID }) => {
          const isKnown = messageID === undefined || getMessageById(messageID)(getState()) !== undefined;
          if (isKnown || threadID === undefined) return EMPTY;
          const reloads = [userGroupID ? userGroupGetList() : getThreadById(threadID), getThreadsUnread()];
          // The server adds the preview of a link a moment later, maybe while the message is loading. Then the message is
          // loaded again.
          const changed$ = actions.pipe(
            ofType(updateMessageData, deleteMessage),
            filter(({ payload }) => payload.messageId === messageID),
          );
          return messengerService.getMessage(messageID).pipe(
            repeatIf(changed$),
            mergeMap((message) => [
              addNewMessage(threadID, message),
              setLastMessageId(threadID, messageID),
              ...reloads,
            ]),
            // If the message can't be loaded, reloads the thread's messages. Otherwise the next messages would appear without
            // it.
            answerFailure(() => [...catchUp(threadID, getState()), ...reloads]),
          );
        }),
      ),
    ),
  );

/**
 * Shows messages that the user has written on another device. The server also reports the messages from this device, which must
 * be ignored. So this first waits until the messages that are being sent from here have their ids, and then skips all messages
 * that the store already contains.
 */
const ownMessageEpic: Epic = (actions, { getState }, { NavigationService: { selectors } }) => {
  /**
   * True if a screen shows this thread. This may be the screen for a new message, which also shows the older messages to the
   * same recipients.
   */
  const isOpen = (threadId: number) =>
    getSelectedThreadId(getState()) === threadId ||
    selectors.getSnapshot()?.routes.some(({ key }) => key === threadKey(threadId)) === true;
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
    // Only loads the messages of open threads. Other threads load their messages when they are opened.
    arrived$.pipe(mergeMap(({ threadID }) => (isOpen(threadID) ? catchUp(threadID, getState()) : []))),
    // A message to many clients arrives in many threads at once. Then loads the whole list with one request instead of each
    // thread separately.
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
