import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import { removeClientContext, saveSessionUser, setClientContext } from '@/feature/people/clients/actions/session';
import type { ClientContextState } from '@/feature/people/clients/types/session';

export const persist: SlicePersistence<ClientContextState> = { notPersisted: true };

export const clientContextReducer = createReducer<ClientContextState>({}, (on) => {
  on.addCase(setClientContext, (_state, { payload }) => payload)
    .addCase(removeClientContext, () => ({}))
    .addCase(saveSessionUser, () => ({}));
});
