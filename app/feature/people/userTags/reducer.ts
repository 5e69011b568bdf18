import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import { saveList, toggleLoading } from '@/feature/people/userTags/actions';
import type { UserTagState } from '@/feature/people/userTags/types';

export const persist: SlicePersistence<UserTagState> = { blacklist: ['isLoading'] };

const initialState: UserTagState = { data: [], isLoading: false };

export const userTagReducer = createReducer(initialState, (on) => {
  on.addCase(saveList, (state, { payload }) => {
    state.data = payload;
    state.isKnown = true;
  }).addCase(toggleLoading, (state, { payload }) => {
    state.isLoading = payload;
  });
});
