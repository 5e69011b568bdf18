import type { RootState } from '@/core/store/state';
import type { MessageId } from '@/feature/community/messenger/types';

/** The item of the upload queue that holds the message's file, be it waiting, on its way or failed. */
export const getQueueIdByMessageId =
  (messageId: MessageId) =>
  ({ uploader: { queue } }: RootState) =>
    queue.find(({ fileInfo }) => fileInfo.localMessageId === messageId)?.id;
