import { catchError, concat, concatMap, defer, EMPTY, finalize, ignoreElements, map, mergeMap, of } from 'rxjs';
import { traceFailure } from '@/core/requests/helpers';
import { Superseded } from '@/core/server/failures';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { addNewMessage, addReaction } from '@/feature/community/messenger/actions/messageStore';
import {
  pushNotificationNewMessage,
  pushNotificationOpenThread,
  pushNotificationReact,
  pushNotificationReplyInThread,
  pushNotificationReportMessage,
} from '@/feature/community/messenger/actions/push';
import { messageIsSending, sendMessageFailed } from '@/feature/community/messenger/actions/threadStore';
import { openGroupById, openMessengerThread } from '@/feature/community/messenger/actions/threads';
import { deliver } from '@/feature/community/messenger/epics/sending/reply';
import { markRead$ } from '@/feature/community/messenger/epics/threads/messages';
import { getMessageModel } from '@/feature/community/messenger/messageModels';
import { isSendFailed } from '@/feature/community/messenger/selectors/messages';
import { getCurrentUserData, getCurrentUserId } from '@/feature/community/messenger/selectors/users';
import { actionFailed } from '@/feature/notifications/pushes/actionFailed';

/**
 * Sends a reply that the user has written in a notification. Stores it on the device first: the system may have started the app
 * only for this reply, and can end it at any time.
 */
const replyEpic: Epic = (actions, store, services) => {
  const { getState } = store;
  const { persistor, User } = services;
  return actions.pipe(
    ofType(pushNotificationReplyInThread),
    mergeMap(({ payload: { threadID, userGroupID, text, onSettled } }) => {
      const reportFailure = () => actionFailed({ threadID, userGroupID });
      const keep$ = defer(() => persistor.flush()).pipe(ignoreElements());
      const send$ = () => {
        const message = getMessageModel(getCurrentUserData(getState()), text);
        const { messageID } = message;
        return concat<Action[]>(
          of(messageIsSending(threadID, messageID, true), addNewMessage(threadID, message)),
          keep$,
          deliver({ threadID, body: text, type: 'text' }, message, false, store, services).pipe(
            concatMap(async (action) => {
              if (sendMessageFailed.match(action)) await reportFailure();
              return action;
            }),
          ),
          keep$,
          // Marks the thread as read, because a user who replies has read it.
          defer(() =>
            isSendFailed(messageID)(getState()) ? EMPTY : markRead$(threadID, Boolean(userGroupID), store, services),
          ),
        );
      };
      const outcome$ = User.isSignedIn(getState()) ? send$() : defer(reportFailure).pipe(ignoreElements());
      return outcome$.pipe(finalize(() => onSettled?.()));
    }),
  );
};

const reactEpic: Epic = (actions, { getState }, { messengerService }) =>
  actions.pipe(
    ofType(pushNotificationReact),
    mergeMap(({ payload: { messageID, reactionType, threadID, userGroupID, onSettled } }) =>
      messengerService.messageReact(messageID, reactionType, getCurrentUserId(getState())).pipe(
        map((id) => addReaction(messageID, { id, reaction: reactionType, user: getCurrentUserId(getState()) })),
        catchError((failure) => {
          if (failure instanceof Superseded) return EMPTY;
          traceFailure(failure);
          return defer(() => actionFailed({ threadID, userGroupID })).pipe(ignoreElements());
        }),
        finalize(() => onSettled?.()),
      ),
    ),
  );

/** Opens the conversation of a pressed notification, unless it is already in front. */
const openConversationEpic: Epic = (actions, _store, { NavigationService: { selectors }, RouteNames }) =>
  actions.pipe(
    ofType(pushNotificationNewMessage, pushNotificationOpenThread),
    mergeMap(({ payload }) => {
      const { threadID, userGroupID } = payload.notification.data;
      if (userGroupID) return of(openGroupById(userGroupID));
      const isInFront =
        selectors.currentScreenName() === RouteNames.MessengerThreadV4 &&
        selectors.currentScreenParams()?.threadId === threadID;
      return threadID && !isInFront ? of(openMessengerThread(threadID)) : EMPTY;
    }),
  );

const openReportedEpic: Epic = (actions) =>
  actions.pipe(
    ofType(pushNotificationReportMessage),
    mergeMap(({ payload }) => {
      const { userGroupID } = payload.notification.data;
      return userGroupID ? of(openGroupById(userGroupID)) : EMPTY;
    }),
  );

export const pushEpics = combineEpics(replyEpic, reactEpic, openConversationEpic, openReportedEpic);
