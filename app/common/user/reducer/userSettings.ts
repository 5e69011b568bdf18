import { userSettingsDocument, userSettingsDocumentInprogress } from '@/common/user/actions';
import type { UserSettingsState } from '@/common/user/types';
import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';

export const persist: SlicePersistence<UserSettingsState> = { blacklist: ['inProgress'] };

export const userSettingsReducer = createReducer<UserSettingsState>({}, (on) => {
  on.addCase(userSettingsDocument, (state, { payload: { userid, settings } }) => {
    state[userid] = { ...state[userid], ...settings };
  }).addCase(userSettingsDocumentInprogress, (state, { payload }) => {
    state.inProgress = payload.inProgress;
  });
});
