import { strings } from '@/core/strings/strings';
import { REPLY_ERROR } from '@/feature/notifications/pushes/types';
import { randomUUID } from '@/platform/files/names';
import { notifications } from '@/platform/notifications/notifications';

type Conversation = { threadID: number; userGroupID?: number | null };

/** Shows a notification that a quick reply couldn't be sent. A press on it opens the conversation. */
export const actionFailed = async ({ threadID, userGroupID }: Conversation) => {
  const { title, body } = strings.notifications.replyFailed;
  const data = { type: REPLY_ERROR, threadID, ...(userGroupID ? { userGroupID } : {}) };
  await notifications.show({ id: randomUUID(), title, body, data }).catch(() => undefined);
};
