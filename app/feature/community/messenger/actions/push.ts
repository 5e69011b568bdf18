import { createAction } from '@/core/store/action';
import type { PushRecord } from '@/feature/notifications/pushes/types';

/* Actions from notifications of new messages: a reply, a reaction, or a press that opens the conversation. */

type Conversation = { threadID: number; userGroupID?: number };
/** Called as soon as the server has accepted or refused the request. Until then, the phone must not suspend the app. */
type Settled = { onSettled?: () => void };

export const pushNotificationReplyInThread = createAction<Conversation & Settled & { text: string }>(
  'PUSH_NOTIFICATION_REPLY_IN_THREAD',
);
export const pushNotificationReact = createAction<
  Conversation & Settled & { messageID: number; reactionType: 'thumbsUp' }
>('PUSH_NOTIFICATION_REACT');

const opened = (type: string) => createAction(type, (data: PushRecord) => ({ payload: { notification: { data } } }));

export const pushNotificationNewMessage = opened('PUSH_NOTIFICATION_NEW_MESSAGE');
export const pushNotificationOpenThread = opened('PUSH_NOTIFICATION_OPEN_THREAD');
export const pushNotificationReportMessage = opened('PUSH_NOTIFICATION_REPORT_MESSAGE');
