import { createAction } from '@/core/store/action';
import type {
  AttachmentId,
  MessageAttachment,
  MessageId,
  MessagePage,
  MessengerMessage,
  StoredReaction,
} from '@/feature/community/messenger/types';

/* Actions that only change the stored messages, without sending a request. */

/**
 * Stores the newest page of a thread. `arrived` contains messages that arrived while the page was loading. The page may not
 * contain them, but they must stay.
 */
export const messagesDocument = createAction(
  'MESSAGES_DOCUMENT',
  (threadId: number, threadMessages: MessagePage, arrived?: MessageId[]) => ({
    payload: { threadId, threadMessages, arrived },
  }),
);
/** Replaces all loaded messages of a thread with their current versions. */
export const updateMessagesDocument = createAction(
  'UPDATE_MESSAGES_DOCUMENT_V4',
  (threadId: number, threadMessages: MessagePage, arrived?: MessageId[]) => ({
    payload: { threadId, threadMessages, arrived },
  }),
);
/** Adds a page of older messages. */
export const messagesAppendDocument = createAction(
  'MESSAGES_APPEND_DOCUMENT',
  (threadId: number, threadMessages: MessagePage) => ({ payload: { threadId, threadMessages } }),
);
export const addNewMessage = createAction('ADD_NEW_MESSAGE', (threadId: number, message: MessengerMessage) => ({
  payload: { threadId, message },
}));
/** Replaces a message's local id with the one from the server. */
export const updateMessageId = createAction(
  'UPDATE_MESSAGE_ID',
  (threadId: number, localMessageId: MessageId, newMessageId: number) => ({
    payload: { threadId, localMessageId, newMessageId },
  }),
);
export const updateMessageData = createAction(
  'UPDATE_MESSAGE_DATA',
  (messageId: MessageId, data: Pick<MessengerMessage, 'body' | 'linkInfo'>) => ({ payload: { messageId, data } }),
);
export const deleteMessage = createAction('MESSENGER_DELETE_MESSAGE', (messageId: MessageId) => ({
  payload: { messageId },
}));
export const updateAttachmentId = createAction(
  'UPDATE_ATTACHMENT_ID',
  (messageId: MessageId, newAttachmentId: AttachmentId) => ({ payload: { messageId, newAttachmentId } }),
);
export const updateAttachmentData = createAction('UPDATE_ATTACHMENT_DATA', (attachment: MessageAttachment) => ({
  payload: { attachment },
}));
export const addReaction = createAction('ADD_REACTION', (messageId: MessageId, reaction: StoredReaction) => ({
  payload: { messageId, reaction },
}));
export const deleteReaction = createAction('DELETE_REACTION', (messageId: MessageId, reactionId: number) => ({
  payload: { messageId, reactionId },
}));
/** Updates the thread's last message after messages were deleted. */
export const updateLastMessageId = createAction<{ threadId: number }>('UPDATE_LAST_MESSAGE_ID');
