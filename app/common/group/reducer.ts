/*
 * Keeps the settings per user id, so one user's settings never overwrite another's.
 */
import { groupSettingsDocument, updateGroupSettings } from '@/common/group/actions';
import type { GroupSettingsState } from '@/common/group/types';
import { deepMerge } from '@/core/store/deepMerge';
import { createReducer } from '@/core/store/reducer';

export const groupSettingsReducer = createReducer<GroupSettingsState>({}, (on) => {
  on.addCase(groupSettingsDocument, (state, { payload: { userid, settings } }) => {
    state[userid] = { ...state[userid], ...settings };
  }).addCase(updateGroupSettings, (state, { payload: { userid, settings } }) => {
    // A first update finds nothing stored under the id, so it is merged into an empty object.
    state[userid] = deepMerge(state[userid] ?? {}, settings);
  });
});
