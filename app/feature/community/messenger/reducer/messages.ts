import { createReducer } from '@/core/store/reducer';
import {
  addNewMessage,
  addReaction,
  deleteMessage,
  deleteReaction,
  messagesAppendDocument,
  messagesDocument,
  updateAttachmentData,
  updateAttachmentId,
  updateMessageData,
  updateMessageId,
  updateMessagesDocument,
} from '@/feature/community/messenger/actions/messageStore';
import { isLocalId } from '@/feature/community/messenger/messageIds';
import { put, replace } from '@/feature/community/messenger/reducer/tables';
import type {
  CouponInfo,
  MessageAttachment,
  MessageId,
  MessagePage,
  MessagesState,
  MessengerMessage,
  PlanInfo,
} from '@/feature/community/messenger/types';
import { replaceDailyWorkout } from '@/feature/training/workoutDef/actions';
import { dailyWorkoutRemoved, openDailyWorkout } from '@/feature/training/workoutTracker/actions';

const initialState: MessagesState = {
  thread: {},
  message: {},
  user: {},
  reaction: {},
  attachment: {},
  workoutInfo: {},
  planInfo: {},
  couponInfo: {},
  appointmentInfo: {},
};

// A record from the server with further fields, which the app doesn't store.
type Sent<Part> = Part & Record<string, unknown>;
const putAttachment = (state: MessagesState, sent: MessageAttachment) => {
  const { MD5, attachTo, fileSize, created, storageType, ...attachment } = sent as Sent<MessageAttachment>;
  put(state.attachment, attachment.id, attachment);
};
const putPlan = (state: MessagesState, { isListed, ...plan }: PlanInfo) => put(state.planInfo, plan.planID, plan);
const putCoupon = (state: MessagesState, sent: CouponInfo) => {
  const { maxRedemptions, duration, repeatFor, repeatType, ...coupon } = sent;
  put(state.couponInfo, coupon.couponID, coupon);
};

/** Stores a message. The parts that have their own tables are stored separately. */
const putMessage = (state: MessagesState, threadId: number, sent: MessengerMessage) => {
  const { rowNumber, totalRows, minSentTime, ...message } = sent as Sent<MessengerMessage>;
  const { sender, attachment, workoutInfo, appointmentInfo, productInfo, reactions = [] } = message;
  const { planDetail, couponDetail } = productInfo?.detail ?? {};

  if (sender) put(state.user, sender.id, sender);
  if (attachment) putAttachment(state, attachment);
  if (workoutInfo) put(state.workoutInfo, workoutInfo.workoutID, workoutInfo);
  if (appointmentInfo) put(state.appointmentInfo, appointmentInfo.appointmentTypeID, appointmentInfo);
  if (planDetail) putPlan(state, planDetail);
  if (couponDetail) putCoupon(state, couponDetail);
  for (const { id, reaction, user } of reactions) {
    put(state.reaction, id, { id, reaction, user: user.id });
    put(state.user, user.id, user);
  }
  // Replaces the message instead of merging it, because an edited message may have lost its link.
  replace(state.message, message.messageID, {
    ...message,
    parentThreadId: message.parentThreadId ?? threadId,
    localId: state.message[message.messageID]?.localId,
    sender: sender?.id,
    attachment: attachment?.id,
    workoutInfo: workoutInfo?.workoutID,
    dailyWorkoutID: workoutInfo?.dailyWorkoutID,
    appointmentInfo: appointmentInfo?.appointmentTypeID,
    productInfo: productInfo && {
      ...productInfo,
      detail: { planDetail: planDetail?.planID, couponDetail: couponDetail?.couponID },
    },
    reactions: reactions.map(({ id }) => id),
  });
  return message.messageID;
};

const putPage = (state: MessagesState, threadId: number, { messages = [] }: MessagePage) =>
  messages.map((message) => putMessage(state, threadId, message));

type Page = { threadId: number; threadMessages: MessagePage; arrived?: MessageId[] };

/**
 * Replaces a thread's messages with the newest page from the server. Unsent messages aren't on this page. They stay at the end,
 * after the messages that arrived while the page was loading.
 */
const replaceList = (state: MessagesState, { payload }: { payload: Page }) => {
  const { threadId, threadMessages, arrived = [] } = payload;
  const page = putPage(state, threadId, threadMessages);
  const late = arrived.filter((id) => id in state.message && !page.includes(id));
  const unsent = state.thread[threadId]?.messages.filter(isLocalId) ?? [];
  const total = (threadMessages.total ?? page.length) + late.length;
  put(state.thread, threadId, { messages: [...page, ...late, ...unsent], total });
};

const threadOf = (state: MessagesState, threadId: number) => {
  state.thread[threadId] ??= { messages: [], total: 0 };
  return state.thread[threadId];
};

/**
 * A user who starts a shared workout gets their own copy of it. Stores the id of this copy, which the card opens from then on.
 */
const keepCopy = (state: MessagesState, { id, messageID }: { id: number | string; messageID?: number | null }) => {
  const message = state.message[messageID ?? 0];
  if (message?.workoutInfo) message.dailyWorkoutID = Number(id);
};

export const messagesReducer = createReducer(initialState, (on) => {
  on.addCase(messagesDocument, replaceList)
    .addCase(updateMessagesDocument, replaceList)
    .addCase(messagesAppendDocument, (state, { payload: { threadId, threadMessages } }) => {
      const thread = threadOf(state, threadId);
      thread.messages = [...putPage(state, threadId, threadMessages), ...thread.messages];
      thread.total = threadMessages.total ?? thread.total;
    })
    .addCase(addNewMessage, (state, { payload: { threadId, message } }) => {
      const id = putMessage(state, threadId, message);
      const thread = threadOf(state, threadId);
      if (thread.messages.includes(id)) return;
      thread.messages.push(id);
      if (!isLocalId(id)) thread.total += 1;
    })
    .addCase(updateMessageId, (state, { payload: { threadId, localMessageId, newMessageId } }) => {
      const thread = state.thread[threadId];
      const message = state.message[localMessageId];
      if (!message || localMessageId === newMessageId) return;
      delete state.message[localMessageId];
      const arrived = state.message[newMessageId];
      state.message[newMessageId] = { ...message, ...arrived, messageID: newMessageId, localId: localMessageId };
      const place = thread?.messages.indexOf(localMessageId) ?? -1;
      if (place < 0) return;
      // The web socket or a loaded page may already have added the message.
      if (thread.messages.includes(newMessageId)) thread.messages.splice(place, 1);
      else {
        thread.messages[place] = newMessageId;
        thread.total += 1;
      }
    })
    .addCase(updateMessageData, (state, { payload: { messageId, data } }) => {
      const message = state.message[messageId];
      if (message) Object.assign(message, data);
    })
    .addCase(deleteMessage, (state, { payload: { messageId } }) => {
      const message = state.message[messageId];
      if (!message) return;
      delete state.message[messageId];
      const thread = state.thread[message.parentThreadId];
      if (!thread?.messages.includes(messageId)) return;
      thread.messages = thread.messages.filter((id) => id !== messageId);
      if (!isLocalId(messageId)) thread.total = Math.max(thread.total - 1, 0);
    })
    .addCase(updateAttachmentId, (state, { payload: { messageId, newAttachmentId } }) => {
      const message = state.message[messageId];
      const attachment = state.attachment[message?.attachment ?? ''];
      if (!attachment || attachment.id === newAttachmentId) return;
      delete state.attachment[attachment.id];
      state.attachment[newAttachmentId] = { ...attachment, ...state.attachment[newAttachmentId], id: newAttachmentId };
      message.attachment = newAttachmentId;
    })
    .addCase(updateAttachmentData, (state, { payload: { attachment } }) => putAttachment(state, attachment))
    .addCase(addReaction, (state, { payload: { messageId, reaction } }) => {
      const message = state.message[messageId];
      if (!message) return;
      put(state.reaction, reaction.id, reaction);
      if (!message.reactions.includes(reaction.id)) message.reactions.push(reaction.id);
    })
    .addCase(deleteReaction, (state, { payload: { messageId, reactionId } }) => {
      const message = state.message[messageId];
      if (!message?.reactions.includes(reactionId)) return;
      message.reactions = message.reactions.filter((id) => id !== reactionId);
      delete state.reaction[reactionId];
    })
    .addCase(replaceDailyWorkout, (state, { payload }) => keepCopy(state, payload))
    .addCase(openDailyWorkout, (state, { payload }) => keepCopy(state, payload))
    .addCase(dailyWorkoutRemoved, (state, { payload: { id } }) => {
      for (const message of Object.values(state.message)) {
        if (message.dailyWorkoutID === id) delete message.dailyWorkoutID;
      }
    });
});
