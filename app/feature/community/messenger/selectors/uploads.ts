import type { RootState } from '@/core/store/state';
import type { MessageId } from '@/feature/community/messenger/types';

/** Selects the id of the upload of a message's file, which may be waiting, running or failed. */
export const getQueueIdByMessageId =
  (messageId: MessageId) =>
  ({ uploader: { queue } }: RootState) =>
    queue.find(({ fileInfo }) => fileInfo.localMessageId === messageId)?.id;
