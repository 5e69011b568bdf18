import { createAction } from '@/core/store/action';
import type { PushRecord } from '@/feature/notifications/pushes/types';

/* What notifications of messages lead to: answers from where they stand, and the conversation when they are pressed. */

type Conversation = { threadID: number; userGroupID?: number };
/** Called once the server has it or has refused it: until then the phone must not put the app to sleep. */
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
