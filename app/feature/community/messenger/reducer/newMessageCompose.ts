import { createReducer } from '@/core/store/reducer';
import {
  addSelectedClient,
  changeComposeText,
  changeComposeVoice,
  clearMessageComposeState,
  clearSelectedThreadId,
  composeReached,
  composeSending,
  deleteSelectedClient,
  findThreadByRecipientsProgress,
  selectedThreadId,
  updateSendType,
} from '@/feature/community/messenger/actions/compose';
import { MessageSendType, type MessengerState } from '@/feature/community/messenger/types';

type State = MessengerState['newMessageCompose'];

const initialState: State = { selectedClients: [], sendType: MessageSendType.Single, findThreadProgress: false };

/**
 * The state of a new message. Each change of the recipients or of the send type clears `selectedThreadId`, because that thread
 * belongs to the former recipients.
 */
export const newMessageComposeReducer = createReducer(initialState, (on) => {
  on.addCase(addSelectedClient, (state, { payload: { selectedClient } }) => {
    if (state.selectedClients.some(({ id }) => id === selectedClient.id)) return;
    state.selectedClients.push(selectedClient);
    delete state.selectedThreadId;
  })
    .addCase(deleteSelectedClient, (state, { payload: { selectedClientId } }) => {
      state.selectedClients = state.selectedClients.filter(({ id }) => id !== selectedClientId);
      delete state.selectedThreadId;
    })
    .addCase(clearMessageComposeState, ({ findThreadProgress }) => ({ ...initialState, findThreadProgress }))
    .addCase(updateSendType, (state, { payload: { sendType } }) => {
      state.sendType = sendType;
      delete state.selectedThreadId;
    })
    .addCase(changeComposeText, (state, { payload: { text } }) => {
      state.text = text;
    })
    .addCase(changeComposeVoice, (state, { payload: { voice } }) => {
      state.voice = voice;
    })
    .addCase(selectedThreadId, (state, { payload: { threadId } }) => {
      state.selectedThreadId = threadId;
    })
    .addCase(clearSelectedThreadId, (state) => {
      delete state.selectedThreadId;
    })
    .addCase(composeSending, (state, { payload: { sending, isTextUnsent } }) => {
      const { reached } = state;
      state.sending = sending;
      state.isTextUnsent = isTextUnsent;
      delete state.reached;
      // Only the clients who haven't received the message stay selected, so that another try sends it to nobody twice.
      if (sending === 'failed' && reached) {
        state.selectedClients = state.selectedClients.filter(({ id }) => !reached.includes(id));
      }
    })
    .addCase(composeReached, (state, { payload: { clientId } }) => {
      state.reached = [...(state.reached ?? []), clientId];
    })
    .addCase(findThreadByRecipientsProgress, (state, { payload: { progress } }) => {
      state.findThreadProgress = progress;
    });
});
