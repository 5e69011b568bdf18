import { concat, EMPTY, map, mergeMap, of } from 'rxjs';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { postTextMessage, replyInThread, retrySendTextMessage } from '@/feature/community/messenger/actions/sending';
import { messageIsSending, sendMessageSuccess } from '@/feature/community/messenger/actions/threadStore';
import { deliver, replyInThreadEpic } from '@/feature/community/messenger/epics/sending/reply';
import { getMessageModel } from '@/feature/community/messenger/messageModels';
import { getMessageById, getSendingMessage } from '@/feature/community/messenger/selectors/messages';
import { getCurrentUserData } from '@/feature/community/messenger/selectors/users';
import type { ReplyRequest, StoredMessage } from '@/feature/community/messenger/types';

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
        deliver(requestOf(message), message, true, store, services),
      );
    }),
  );

export const sendingEpics = combineEpics(replyInThreadEpic, postTextMessageEpic, retrySendTextMessageEpic);
