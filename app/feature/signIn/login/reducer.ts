import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import { showProgress, updateGroups } from '@/feature/signIn/login/actions';
import type { LoginState } from '@/feature/signIn/login/types';

const initialState: LoginState = { inProgress: false, groups: [] };

export const loginReducer = createReducer(initialState, (on) => {
  on.addCase(updateGroups, (state, { payload }) => ({ ...state, ...payload })).addCase(
    showProgress,
    (state, { payload }) => ({ ...state, ...payload }),
  );
});

export const persist: SlicePersistence<LoginState> = { blacklist: ['inProgress'] };
