/*
 * Keeps the state of a message being composed: the chosen clients, the send type, the thread found
 * for them and whether a search for it is running. Changing clients or send type leaves the found
 * thread alone, so whoever dispatches those must also clear or renew it.
 */
import { createReducer } from '@reduxjs/toolkit';
import {
  addSelectedClient,
  clearMessageComposeState,
  clearSelectedThreadId,
  deleteSelectedClient,
  findThreadByRecipientsProgress,
  selectedThreadId,
  updateSendType,
} from '@/feature/messenger/actions/compose';
import { MessageSendType, type MessengerState } from '@/feature/messenger/types';

type State = MessengerState['newMessageCompose'];

const initialState: State = { selectedClients: [], sendType: MessageSendType.Single, findThreadProgress: false };

/**
 * Cases may change the draft directly, because Immer turns that into a new state. Clearing returns
 * a fresh object instead, which drops `selectedThreadId` but carries over the progress of a
 * running search.
 */
export const newMessageComposeReducer = createReducer(initialState, (on) => {
  on.addCase(addSelectedClient, ({ selectedClients }, { payload: { selectedClient } }) => {
    // Adding an id twice keeps the first entry and its position.
    if (!selectedClients.some(({ id }) => id === selectedClient.id)) selectedClients.push(selectedClient);
  })
    .addCase(deleteSelectedClient, (state, { payload: { selectedClientId } }) => {
      state.selectedClients = state.selectedClients.filter(({ id }) => id !== selectedClientId);
    })
    .addCase(clearMessageComposeState, ({ findThreadProgress }) => ({ ...initialState, findThreadProgress }))
    .addCase(updateSendType, (state, { payload: { sendType } }) => {
      state.sendType = sendType;
    })
    .addCase(selectedThreadId, (state, { payload: { threadId } }) => {
      state.selectedThreadId = threadId;
    })
    .addCase(clearSelectedThreadId, (state) => {
      // Removes the key itself, as in the initial state, where it is absent.
      delete state.selectedThreadId;
    })
    .addCase(findThreadByRecipientsProgress, (state, { payload: { progress } }) => {
      state.findThreadProgress = progress;
    });
});
