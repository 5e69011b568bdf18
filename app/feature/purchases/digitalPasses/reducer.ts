import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import { setDigitalPassLoading } from '@/feature/purchases/digitalPasses/actions';
import type { DigitalPassesState } from '@/feature/purchases/digitalPasses/types';

export const persist: SlicePersistence<DigitalPassesState> = { notPersisted: true };

const initialState: DigitalPassesState = { isLoading: false };

export const digitalPassesReducer = createReducer(initialState, (on) => {
  on.addCase(setDigitalPassLoading, (state, { payload }) => {
    state.isLoading = payload.isLoading;
  });
});
