import { concat, EMPTY, map, mergeMap, of } from 'rxjs';
import type { Action } from '@/core/store/action';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { postTextMessage, replyInThread, retrySendTextMessage } from '@/feature/community/messenger/actions/sending';
import { messageIsSending, sendMessageSuccess } from '@/feature/community/messenger/actions/threadStore';
import { findArrived$ } from '@/feature/community/messenger/epics/sending/findArrived';
import { followReply, replyInThreadEpic } from '@/feature/community/messenger/epics/sending/reply';
import { getMessageModel } from '@/feature/community/messenger/messageModels';
import { getMessageById, getSendingMessage } from '@/feature/community/messenger/selectors/messages';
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

const isSame = (request: ReplyRequest) => (sent: MessengerMessage) =>
  !sent.attachment &&
  (sent.body ?? '') === request.body &&
  sent.workoutInfo?.workoutID === request.workoutInfo?.workoutID &&
  sent.productInfo?.planID === request.productInfo?.planID &&
  sent.appointmentInfo?.appointmentTypeID === request.appointmentInfo?.appointmentTypeID;

/** Looks for the message in its thread before it is sent once more. */
const sendOnce$ = (message: StoredMessage, getState: () => RootState, services: Services) => {
  const request = requestOf(message);
  return findArrived$(
    request.threadID,
    { sentTime: message.sentTime, isSame: isSame(request) },
    getState,
    services,
  ).pipe(mergeMap((arrived) => (arrived ? of(arrived) : services.messengerService.reply(request))));
};

const retrySendTextMessageEpic: Epic = (actions, { getState }, services) =>
  actions.pipe(
    ofType(retrySendTextMessage),
    mergeMap(({ payload: { messageId } }) => {
      const message = getMessageById(messageId)(getState());
      if (!message || getSendingMessage(messageId)(getState())) return EMPTY;
      return concat<Action[]>(
        // Marked as on its way, so that it comes back as failed when the app is killed meanwhile.
        of(sendMessageSuccess(messageId), messageIsSending(message.parentThreadId, messageId, true)),
        followReply(sendOnce$(message, getState, services), message.parentThreadId, messageId),
      );
    }),
  );

export const sendingEpics = combineEpics(replyInThreadEpic, postTextMessageEpic, retrySendTextMessageEpic);
