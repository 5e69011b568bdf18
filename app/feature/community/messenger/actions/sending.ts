import { createAction } from '@/core/store/action';
import type {
  AppointmentInfo,
  ExternalAppointmentInfo,
  MessageId,
  MessengerMessage,
  ProductInfo,
  ReplyRequest,
  ReportReason,
} from '@/feature/community/messenger/types';

/* Actions that send, edit, delete or report messages without a file. */

/** Sends a message, and shows `localMessage` until the server has it. */
export const replyInThread = createAction(
  'REPLY_IN_THREAD',
  (requestBody: ReplyRequest, localMessage: MessengerMessage) => ({ payload: { requestBody, localMessage } }),
);
export const postTextMessage = createAction('POST_TEXT_MESSAGE', (threadID: number, text: string) => ({
  payload: { threadID, text },
}));
export const postMessengerWod = createAction(
  'POST_MESSENGER_WOD',
  (threadID: number, workoutId: number | string, text: string) => ({ payload: { threadID, workoutId, text } }),
);
export const postMessengerProduct = createAction(
  'POST_MESSENGER_PRODUCT',
  (threadID: number, productInfo: ProductInfo, text: string) => ({ payload: { threadID, productInfo, text } }),
);
/** Shares a product in the thread. Without a thread, it goes to the clients who are selected for a new message. */
export const shareMessengerProduct = createAction(
  'SHARE_MESSENGER_PRODUCT',
  (threadID: number | undefined, productInfo: ProductInfo, text: string) => ({
    payload: { threadID, productInfo, text },
  }),
);
export const postMessengerAppointment = createAction(
  'POST_MESSENGER_APPOINTMENT',
  (
    threadID: number,
    text: string,
    appointmentInfo?: AppointmentInfo,
    externalAppointmentInfo?: ExternalAppointmentInfo,
  ) => ({ payload: { threadID, text, appointmentInfo, externalAppointmentInfo } }),
);
export const shareMessengerAppointment = createAction(
  'SHARE_MESSENGER_APPOINTMENT',
  (
    threadID: number | undefined,
    appointmentInfo: AppointmentInfo | undefined,
    text: string,
    externalAppointmentInfo?: ExternalAppointmentInfo,
  ) => ({ payload: { threadID, appointmentInfo, text, externalAppointmentInfo } }),
);

const ofMessage = (type: string) => createAction(type, (messageId: MessageId) => ({ payload: { messageId } }));

/** Sends a failed message again, including what is shared in it. */
export const retrySendTextMessage = ofMessage('RETRY_SEND_TEXT_MESSAGE');
export const getWodById = createAction('GET_WOD_BY_ID', (workoutId: number) => ({ payload: { workoutId } }));

export const editMessage = createAction('EDIT_MESSAGE', (threadID: number, messageId: MessageId, text: string) => ({
  payload: { threadID, messageId, text },
}));
export const retryEditMessage = ofMessage('RETRY_EDIT_MESSAGE');
export const discardEditMessage = ofMessage('DISCARD_EDIT_MESSAGE');
/** Deletes a message for all users. The store's own `deleteMessage` only removes it from this device. */
export const deleteForEveryone = ofMessage('DELETE_MESSAGE');
export const reportMessage = createAction('REPORT_MESSAGE', (messageID: MessageId, reason: ReportReason) => ({
  payload: { messageID, reason },
}));
