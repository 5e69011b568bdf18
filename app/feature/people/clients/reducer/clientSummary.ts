import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import {
  clientSummary,
  removeClientSummary,
  setClientSummaryProgress,
} from '@/feature/people/clients/actions/clientSummary';
import { saveSessionUser } from '@/feature/people/clients/actions/session';
import type { ClientSummaryState } from '@/feature/people/clients/types/clientSummary';

export const persist: SlicePersistence<ClientSummaryState> = { notPersisted: true };

const initialState: ClientSummaryState = { summary: {}, inProgress: false };

export const clientSummaryReducer = createReducer(initialState, (on) => {
  on.addCase(clientSummary, (state, { payload }) => {
    state.summary = payload;
  })
    .addCase(removeClientSummary, () => initialState)
    .addCase(saveSessionUser, () => initialState)
    .addCase(setClientSummaryProgress, (state, { payload }) => {
      state.inProgress = payload.inProgress;
    });
});
