import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import {
  appendClients,
  clearClients,
  clientPickerInProgress,
  clientSearchFailed,
  saveClients,
  updateClientSearch,
} from '@/feature/community/messenger/actions/clientPicker';
import type { ClientPickerState } from '@/feature/community/messenger/types';

export const persist: SlicePersistence<ClientPickerState> = { notPersisted: true };

const initialState: ClientPickerState = { clients: [], inProgress: false, search: '', total: 0, hasFailed: false };

export const clientPickerReducer = createReducer(initialState, (on) => {
  on.addCase(saveClients, (state, { payload: { clients, total } }) => ({ ...state, clients, total, hasFailed: false }))
    .addCase(appendClients, (state, { payload: { clients } }) => {
      state.clients.push(...clients);
    })
    .addCase(clearClients, () => initialState)
    .addCase(clientPickerInProgress, (state, { payload: { inProgress } }) => {
      state.inProgress = inProgress;
    })
    .addCase(updateClientSearch, (state, { payload: { search } }) => {
      state.search = search;
    })
    // Removes the old results, because they belong to another search term.
    .addCase(clientSearchFailed, (state) => ({ ...state, clients: [], total: 0, hasFailed: true }));
});
