import { weakMapMemoize } from 'reselect';
import { isImage, isVideo, isVoiceMessage as isVoice } from '@/core/files/fileTypes';
import type { RootState } from '@/core/store/state';
import { isLocalId } from '@/feature/community/messenger/messageIds';
import { getCurrentUserId, getMessageUserById, getName } from '@/feature/community/messenger/selectors/users';
import {
  type AttachmentId,
  type Draft,
  type MessageId,
  MessengerMessageType,
  type StoredMessage,
} from '@/feature/community/messenger/types';
import { isCompactAfter, isFirstOfDay, type Written } from '@/ui/conversation/neighbours';
import { type FormattedReaction, groupReactions } from '@/ui/conversation/reactions/reactionTypes';

// Selectors for the messages of a thread

/**
 * Selects the ids of a thread's messages, oldest first. Ids may be repeated if a message arrived while a page was loading:
 * `once` removes these.
 */
export const getMessagesByThreadId =
  (threadId: number) =>
  ({ messengerV4 }: RootState): MessageId[] | undefined =>
    messengerV4.messages.thread[threadId]?.messages;
/** Selects how many messages of the thread are on the server. */
export const getMessagesTotal =
  (threadId: number) =>
  ({ messengerV4 }: RootState): number | undefined =>
    messengerV4.messages.thread[threadId]?.total;
export const getLastMessageIdByThreadId = (threadId: number) => (state: RootState) =>
  getMessagesByThreadId(threadId)(state)?.at(-1);

/**
 * Selects the message to which the user had scrolled when they left the thread. `undefined` if new messages have arrived since,
 * so that the thread opens at the newest one.
 */
export const getPlace = (threadId: number) => (state: RootState) => {
  const place = state.messengerV4.places[threadId];
  return place?.newest === getLastMessageIdByThreadId(threadId)(state) ? place?.messageId : undefined;
};

export const getLoadMessagesProgress =
  (threadId: number) =>
  ({ messengerV4 }: RootState) =>
    messengerV4.progress.loadMessagesProgress[threadId] ?? false;
export const getAppendMessagesProgress =
  (threadId: number) =>
  ({ messengerV4 }: RootState) =>
    messengerV4.progress.appendMessages[threadId] ?? false;
export const getPickMediaFileProgress =
  (threadId: number) =>
  ({ messengerV4 }: RootState) =>
    messengerV4.progress.pickMediaFileProgress[threadId] ?? false;
/** True while a file is being loaded to open it. */
export const getOpenFileProgress =
  (attachmentId: AttachmentId) =>
  ({ messengerV4 }: RootState) =>
    messengerV4.progress.openFileProgress[attachmentId] ?? false;
export const getLoadMessagesError =
  (threadId: number) =>
  ({ messengerV4 }: RootState): true | undefined =>
    messengerV4.error.loadMessagesError[threadId];
export const getThreadNotFoundError =
  (threadId: number) =>
  ({ messengerV4 }: RootState): true | undefined =>
    messengerV4.error.threadNotFoundError[threadId];
/** True while a message is being sent or edited in this thread. */
export const isMessageSendingInThread =
  (threadId: number) =>
  ({ messengerV4 }: RootState) =>
    messengerV4.sending.sendingMessageInThread[threadId] ?? false;

const noDraft: Draft = { text: '' };
export const getDraft =
  (threadId: number) =>
  ({ messengerV4 }: RootState) =>
    messengerV4.drafts[threadId] ?? noDraft;

// Selectors for a single message

export const getMessageById =
  (messageId: MessageId) =>
  ({ messengerV4 }: RootState): StoredMessage | undefined =>
    messengerV4.messages.message[messageId];
/** Selects the key of a message's row. It stays the same when the server gives the message its id. */
export const getRowId = (messageId: MessageId) => (state: RootState) =>
  getMessageById(messageId)(state)?.localId ?? messageId;
export const getThreadIdByMessageId = (messageId: MessageId) => (state: RootState) =>
  getMessageById(messageId)(state)?.parentThreadId;
/** Selects the edited version of a message, until the server has accepted it. */
export const getEditMessageById =
  (messageId: MessageId) =>
  ({ messengerV4 }: RootState): StoredMessage | undefined =>
    messengerV4.edit.messages[messageId];
export const getEditOrMainMessage = (messageId: MessageId) => (state: RootState) =>
  getEditMessageById(messageId)(state) ?? getMessageById(messageId)(state);
export const isEditFailed =
  (messageId: MessageId) =>
  ({ messengerV4 }: RootState) =>
    messengerV4.edit.editFailed[messageId] ?? false;

export const getAttachmentById =
  (attachmentId: AttachmentId) =>
  ({ messengerV4 }: RootState) =>
    messengerV4.messages.attachment[attachmentId];
export const getMessageAttachment = (messageId: MessageId) => (state: RootState) => {
  const id = getEditOrMainMessage(messageId)(state)?.attachment;
  return id ? getAttachmentById(id)(state) : undefined;
};

const typeOfAttachment = (contentType?: string) => {
  if (isImage(contentType)) return MessengerMessageType.image;
  if (isVideo(contentType)) return MessengerMessageType.video;
  return isVoice(contentType) ? MessengerMessageType.voice : MessengerMessageType.file;
};
/** Selects how a message is displayed. The default is a text. */
export const getMessageType =
  (messageId: MessageId) =>
  (state: RootState): MessengerMessageType | undefined => {
    const message = getMessageById(messageId)(state);
    if (!message) return undefined;
    if (message.attachment) {
      const attachment = getAttachmentById(message.attachment)(state);
      return attachment ? typeOfAttachment(attachment.contentType) : MessengerMessageType.text;
    }
    if (message.workoutInfo) return MessengerMessageType.wod;
    if (message.productInfo) return MessengerMessageType.product;
    if (message.appointmentInfo || message.externalAppointmentInfo) return MessengerMessageType.appointment;
    if (message.source === 'activity') return MessengerMessageType.autopost;
    return message.linkInfo ? MessengerMessageType.linkPreview : MessengerMessageType.text;
  };

export const getMessageSenderName = (messageId: MessageId) => (state: RootState) => {
  const sender = getMessageById(messageId)(state)?.sender;
  const user = sender === undefined ? null : getMessageUserById(sender)(state);
  return user ? getName(user)(state) : '';
};
/** True if the signed-in user has sent the message. */
export const isSender = (messageId: MessageId) => (state: RootState) =>
  getMessageById(messageId)(state)?.sender === getCurrentUserId(state);
export const isVoiceMessage = (messageId: MessageId) => (state: RootState) => {
  const message = getMessageById(messageId)(state);
  return Boolean(message?.attachment) && message?.body === 'Audio Message';
};

// Selectors for the previous message in a thread

/** Returns the position of each message. Memoized, because every row needs its previous message at each change of the store. */
const placesOf = weakMapMemoize((ids: readonly MessageId[]) => new Map(ids.map((id, place) => [id, place])));
export const getPreviousMessage = (messageId: MessageId) => (state: RootState) => {
  const threadId = getThreadIdByMessageId(messageId)(state);
  const messages = threadId === undefined ? undefined : getMessagesByThreadId(threadId)(state);
  const place = (messages && placesOf(messages).get(messageId)) ?? 0;
  return messages && place > 0 ? getMessageById(messages[place - 1])(state) : undefined;
};
const written = (message?: StoredMessage): Written | undefined =>
  message && { sender: message.sender, time: message.sentTime };
const isCompactPair = weakMapMemoize((previous?: StoredMessage, message?: StoredMessage) =>
  isCompactAfter(written(previous), written(message)),
);
const isDayBetween = weakMapMemoize((previous: StoredMessage | undefined, message: StoredMessage) =>
  isFirstOfDay(written(previous), { time: message.sentTime }),
);
export const isCompactMessage = (messageId: MessageId) => (state: RootState) =>
  isCompactPair(getPreviousMessage(messageId)(state), getMessageById(messageId)(state));
export const showDateTitle = (messageId: MessageId) => (state: RootState) => {
  const message = getMessageById(messageId)(state);
  return message !== undefined && isDayBetween(getPreviousMessage(messageId)(state), message);
};

// Selectors for the progress of sending

const sendingOf = (messageId: MessageId, { messengerV4 }: RootState) => messengerV4.sending.messages[messageId];
export const getSendingMessage = (messageId: MessageId) => (state: RootState) =>
  sendingOf(messageId, state)?.sending ?? false;
export const isSendFailed = (messageId: MessageId) => (state: RootState) =>
  sendingOf(messageId, state)?.sendFailed ?? false;
/** Selects the id of the failed upload of a message's file, or `null`. */
export const getFailedUploadId = (messageId: MessageId) => (state: RootState) =>
  sendingOf(messageId, state)?.fileUploadFailed ?? null;
const isInQueue = (messageId: MessageId, { uploader: { queue } }: RootState) =>
  queue.some(({ failed, fileInfo }) => !failed && fileInfo.localMessageId === messageId);
/** The progress of a message's upload in percent. 0 while the upload is waiting, `undefined` if there is none. */
export const getUploadProgress = (messageId: MessageId) => (state: RootState) => {
  if (!isLocalId(messageId)) return undefined;
  const { inProgressItem } = state.uploader;
  if (inProgressItem.fileInfo?.localMessageId === messageId) return inProgressItem.progress ?? 0;
  return isInQueue(messageId, state) ? 0 : undefined;
};
/** True while a text, a recording or a file is being sent from this device to the thread. */
export const isSendingFromHere = (threadId: number) => (state: RootState) =>
  (getMessagesByThreadId(threadId)(state) ?? []).some(
    (id) => isLocalId(id) && (getSendingMessage(id)(state) || isInQueue(id, state)),
  );
export const isSendSucceeded = (messageId: MessageId) => () => !isLocalId(messageId);
/** Selects a thread's documents that haven't been uploaded yet. */
export const getWaitingFiles = (threadId: number) => (state: RootState) =>
  (getMessagesByThreadId(threadId)(state) ?? []).filter(
    (id) => isLocalId(id) && getMessageType(id)(state) === MessengerMessageType.file,
  );

// Selectors for reactions

export const getReactionsList = (messageId: MessageId) => (state: RootState) =>
  getMessageById(messageId)(state)?.reactions;
/**
 * Caches the results of `formatReactions` by the list of reaction ids. A reaction never changes, so the same list always has
 * the same result.
 */
const formatted = new WeakMap<readonly number[], FormattedReaction[]>();
/** Groups a message's reactions by type, with the users who added them. */
export const formatReactions = (messageId: MessageId) => (state: RootState) => {
  const ids = getReactionsList(messageId)(state);
  if (!ids?.length) return undefined;
  const known = formatted.get(ids) ?? groupReactions(ids.map((id) => state.messengerV4.messages.reaction[id]));
  formatted.set(ids, known);
  return known;
};

/** Selects the progress of saving a video on the device. `undefined` if it isn't being saved. */
export const getAttachmentDownload =
  (attachmentId: AttachmentId) =>
  ({ downloads }: RootState) =>
    downloads[attachmentId];
