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

// A thread's messages

/** Oldest first. A page that was loaded while a message came in can repeat ids: `once` takes them out. */
export const getMessagesByThreadId =
  (threadId: number) =>
  ({ messengerV4 }: RootState): MessageId[] | undefined =>
    messengerV4.messages.thread[threadId]?.messages;
/** How many messages the server has. */
export const getMessagesTotal =
  (threadId: number) =>
  ({ messengerV4 }: RootState): number | undefined =>
    messengerV4.messages.thread[threadId]?.total;
export const getLastMessageIdByThreadId = (threadId: number) => (state: RootState) =>
  getMessagesByThreadId(threadId)(state)?.at(-1);

/** Where the reader left the thread. Who comes back to something new begins there. */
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
/** Is the file being fetched, to be opened? */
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
/** A message is being sent or edited there. */
export const isMessageSendingInThread =
  (threadId: number) =>
  ({ messengerV4 }: RootState) =>
    messengerV4.sending.sendingMessageInThread[threadId] ?? false;

const noDraft: Draft = { text: '' };
export const getDraft =
  (threadId: number) =>
  ({ messengerV4 }: RootState) =>
    messengerV4.drafts[threadId] ?? noDraft;

// One message

export const getMessageById =
  (messageId: MessageId) =>
  ({ messengerV4 }: RootState): StoredMessage | undefined =>
    messengerV4.messages.message[messageId];
/** What the message's row is known by: it stays the same when the server gives the message its id. */
export const getRowId = (messageId: MessageId) => (state: RootState) =>
  getMessageById(messageId)(state)?.localId ?? messageId;
export const getThreadIdByMessageId = (messageId: MessageId) => (state: RootState) =>
  getMessageById(messageId)(state)?.parentThreadId;
/** What the message is to say once the server has it. */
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
/** What the message is shown as. What can't be shown as anything else is a text. */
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
/** Did the signed-in user write it? */
export const isSender = (messageId: MessageId) => (state: RootState) =>
  getMessageById(messageId)(state)?.sender === getCurrentUserId(state);
export const isVoiceMessage = (messageId: MessageId) => (state: RootState) => {
  const message = getMessageById(messageId)(state);
  return Boolean(message?.attachment) && message?.body === 'Audio Message';
};

// Beside the message before it

/** Every row asks for the one before it at each change of the store, so a list is looked through once. */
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

// How its sending goes

const sendingOf = (messageId: MessageId, { messengerV4 }: RootState) => messengerV4.sending.messages[messageId];
export const getSendingMessage = (messageId: MessageId) => (state: RootState) =>
  sendingOf(messageId, state)?.sending ?? false;
export const isSendFailed = (messageId: MessageId) => (state: RootState) =>
  sendingOf(messageId, state)?.sendFailed ?? false;
/** The item of the upload queue that holds the message's file, which didn't arrive. */
export const getFailedUploadId = (messageId: MessageId) => (state: RootState) =>
  sendingOf(messageId, state)?.fileUploadFailed ?? null;
const isInQueue = (messageId: MessageId, { uploader: { queue } }: RootState) =>
  queue.some(({ failed, fileInfo }) => !failed && fileInfo.localMessageId === messageId);
/** In percent, while the message's file is on its way or waits for its turn. */
export const getUploadProgress = (messageId: MessageId) => (state: RootState) => {
  if (!isLocalId(messageId)) return undefined;
  const { inProgressItem } = state.uploader;
  if (inProgressItem.fileInfo?.localMessageId === messageId) return inProgressItem.progress ?? 0;
  return isInQueue(messageId, state) ? 0 : undefined;
};
/** Is anything on its way there from this device, be it a text, a recording or a file? */
export const isSendingFromHere = (threadId: number) => (state: RootState) =>
  (getMessagesByThreadId(threadId)(state) ?? []).some(
    (id) => isLocalId(id) && (getSendingMessage(id)(state) || isInQueue(id, state)),
  );
export const isSendSucceeded = (messageId: MessageId) => () => !isLocalId(messageId);
/** The documents of a thread that the server doesn't have yet. */
export const getWaitingFiles = (threadId: number) => (state: RootState) =>
  (getMessagesByThreadId(threadId)(state) ?? []).filter(
    (id) => isLocalId(id) && getMessageType(id)(state) === MessengerMessageType.file,
  );

// Reactions

export const getReactionsList = (messageId: MessageId) => (state: RootState) =>
  getMessageById(messageId)(state)?.reactions;
/** By the list of their ids: a reaction never changes, and is stored before it is listed. */
const formatted = new WeakMap<readonly number[], FormattedReaction[]>();
/** By kind, with the users who gave them. */
export const formatReactions = (messageId: MessageId) => (state: RootState) => {
  const ids = getReactionsList(messageId)(state);
  if (!ids?.length) return undefined;
  const known = formatted.get(ids) ?? groupReactions(ids.map((id) => state.messengerV4.messages.reaction[id]));
  formatted.set(ids, known);
  return known;
};

/** How far a video has been saved on the device; nothing when it isn't being saved. */
export const getAttachmentDownload =
  (attachmentId: AttachmentId) =>
  ({ downloads }: RootState) =>
    downloads[attachmentId];
