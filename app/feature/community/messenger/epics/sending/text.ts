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
import { showFailureIfLeft } from '@/feature/community/messenger/epics/sending/notSent';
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

/** Creates the request again from a stored message, including what is shared in it. */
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
        // Marks the message as being sent. If the app is killed now, the message is marked as failed after the restart.
        of(sendMessageSuccess(messageId), messageIsSending(message.parentThreadId, messageId, true)),
        deliver(requestOf(message), message, true, store, services).pipe(
          showFailureIfLeft(message.parentThreadId, store, services),
        ),
      );
    }),
  );

/**
 * If the loaded messages contain one that seemed to have failed, the server has it after all, and it must not be shown twice.
 * The same applies to failed edits.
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
            // Compares voice messages by the id of their file, which the server creates before the message is sent.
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
