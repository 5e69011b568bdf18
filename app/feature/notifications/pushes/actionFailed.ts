import { strings } from '@/core/strings/strings';
import { REPLY_ERROR } from '@/feature/notifications/pushes/types';
import { randomUUID } from '@/platform/files/names';
import { notifications } from '@/platform/notifications/notifications';

type Conversation = { threadID: number; userGroupID?: number | null };

/** Tells that an answer given from a notification didn't arrive. Pressing it opens the conversation. */
export const actionFailed = async ({ threadID, userGroupID }: Conversation) => {
  const { title, body } = strings.notifications.replyFailed;
  const data = { type: REPLY_ERROR, threadID, ...(userGroupID ? { userGroupID } : {}) };
  await notifications.show({ id: randomUUID(), title, body, data }).catch(() => undefined);
};
