import { createReducer } from '@/core/store/reducer';
import {
  discardEdit,
  editMessageFailed,
  editMessageSuccess,
  fileUploadFailed,
  messageIsSending,
  removeFileUploadFailed,
  saveEditMessage,
  sendingMessageInThread,
  sendMessageFailed,
  sendMessageSuccess,
} from '@/feature/community/messenger/actions/threadStore';
import type { EditState, MessageId, SendingState } from '@/feature/community/messenger/types';

const nothingSent: SendingState = { sendingMessageInThread: {}, messages: {} };

const stateOf = ({ messages }: SendingState, id: MessageId) => {
  messages[id] ??= {};
  return messages[id];
};

export const sendingReducer = createReducer(nothingSent, (on) => {
  on.addCase(messageIsSending, (state, { payload: { threadId, localMessageId, sending } }) => {
    state.sendingMessageInThread[threadId] = sending;
    stateOf(state, localMessageId).sending = sending;
  })
    .addCase(sendingMessageInThread, (state, { payload: { threadId, sending } }) => {
      state.sendingMessageInThread[threadId] = sending;
    })
    .addCase(sendMessageFailed, (state, { payload: { localMessageId } }) => {
      stateOf(state, localMessageId).sendFailed = true;
    })
    .addCase(sendMessageSuccess, ({ messages }, { payload: { localMessageId } }) => {
      if (messages[localMessageId]) messages[localMessageId].sendFailed = false;
    })
    .addCase(fileUploadFailed, (state, { payload: { messageId, uploadId } }) => {
      stateOf(state, messageId).fileUploadFailed = uploadId;
    })
    .addCase(removeFileUploadFailed, ({ messages }, { payload: { messageId } }) => {
      delete messages[messageId]?.fileUploadFailed;
    });
});

const nothingEdited: EditState = { messages: {}, editFailed: {} };

export const editReducer = createReducer(nothingEdited, (on) => {
  on.addCase(saveEditMessage, ({ messages }, { payload: { message } }) => {
    messages[message.messageID] = message;
  })
    .addCase(discardEdit, ({ messages, editFailed }, { payload: { messageId } }) => {
      delete messages[messageId];
      delete editFailed[messageId];
    })
    .addCase(editMessageFailed, ({ editFailed }, { payload: { messageId } }) => {
      editFailed[messageId] = true;
    })
    .addCase(editMessageSuccess, ({ editFailed }, { payload: { messageId } }) => {
      delete editFailed[messageId];
    });
});
