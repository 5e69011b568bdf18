import { concat, defer, EMPTY, map, mergeMap, of } from 'rxjs';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import {
  messagesDocument,
  updateMessageId,
  updateMessagesDocument,
} from '@/feature/community/messenger/actions/messageStore';
import { postTextMessage, replyInThread, retrySendTextMessage } from '@/feature/community/messenger/actions/sending';
import { discardEdit, messageIsSending, sendMessageSuccess } from '@/feature/community/messenger/actions/threadStore';
import { isOfRequest } from '@/feature/community/messenger/arrived';
import { findArrived } from '@/feature/community/messenger/epics/sending/findArrived';
import { tellWhoHasLeft } from '@/feature/community/messenger/epics/sending/notSent';
import { deliver, replyInThreadEpic } from '@/feature/community/messenger/epics/sending/reply';
import { getMessageModel } from '@/feature/community/messenger/messageModels';
import {
  getEditMessageById,
  getMessageById,
  getMessagesByThreadId,
  getSendingMessage,
  isEditFailed,
  isSendFailed,
} from '@/feature/community/messenger/selectors/messages';
import { getCurrentUserData } from '@/feature/community/messenger/selectors/users';
import type { MessengerMessage, ReplyRequest, StoredMessage } from '@/feature/community/messenger/types';

const postTextMessageEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(postTextMessage),
    map(({ payload: { threadID, text } }) =>
      replyInThread({ threadID, body: text, type: 'text' }, getMessageModel(getCurrentUserData(getState()), text)),
    ),
  );

/** All that a message shares goes with it again. */
const requestOf = (message: StoredMessage): ReplyRequest => {
  const { parentThreadId, body = '', workoutInfo, productInfo, appointmentInfo, externalAppointmentInfo } = message;
  return {
    threadID: parentThreadId,
    body,
    type: 'text',
    ...(workoutInfo && { workoutInfo: { workoutID: workoutInfo } }),
    ...(productInfo && { productInfo: { planID: productInfo.planID, couponID: productInfo.couponID } }),
    ...(appointmentInfo && { appointmentInfo: { appointmentTypeID: appointmentInfo } }),
    ...(externalAppointmentInfo && { externalAppointmentInfo }),
  };
};

const retrySendTextMessageEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(retrySendTextMessage),
    mergeMap(({ payload: { messageId } }) => {
      const state = store.getState();
      const message = getMessageById(messageId)(state);
      if (!message || getSendingMessage(messageId)(state)) return EMPTY;
      return concat<Action[]>(
        // Marked as on its way, so that it comes back as failed when the app is killed meanwhile.
        of(sendMessageSuccess(messageId), messageIsSending(message.parentThreadId, messageId, true)),
        deliver(requestOf(message), message, true, store, services).pipe(
          tellWhoHasLeft(message.parentThreadId, store, services),
        ),
      );
    }),
  );

/**
 * What seemed to have failed may be among the messages by now: then it has arrived, and isn't shown twice. The same goes for
 * what a message was to say.
 */
const settleEpic: Epic = (actions, { getState }) =>
  actions.pipe(
    ofType(messagesDocument, updateMessagesDocument),
    mergeMap(({ payload: { threadId, threadMessages } }) => {
      const state = getState();
      const { messages = [] } = threadMessages;
      const unsent = (getMessagesByThreadId(threadId)(state) ?? []).filter((id) => isSendFailed(id)(state));
      const edited = messages.filter(
        ({ messageID: id, body }) => isEditFailed(id)(state) && getEditMessageById(id)(state)?.body === body,
      );
      return concat(
        edited.map(({ messageID }) => discardEdit(messageID)),
        ...unsent.map((id) =>
          defer((): Action[] => {
            const state = getState();
            const message = getMessageById(id)(state);
            if (!message) return [];
            const { attachment, sentTime } = message;
            // A recording has the server's id before it leaves.
            const isSame = (sent: MessengerMessage) =>
              attachment ? sent.attachment?.id === attachment : isOfRequest(sent, requestOf(message));
            const arrived = findArrived(messages, { sentTime, isSame }, state);
            return arrived ? [updateMessageId(threadId, id, Number(arrived.messageID)), sendMessageSuccess(id)] : [];
          }),
        ),
      );
    }),
  );

export const sendingEpics = combineEpics(replyInThreadEpic, postTextMessageEpic, retrySendTextMessageEpic, settleEpic);
