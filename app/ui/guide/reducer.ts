/*
 * Stores `false` for a completed hint under the user's id, and keeps the user's other entries, if
 * there are any.
 */
import { createReducer } from '@/core/store/reducer';
import { guideUpdate } from '@/ui/guide/actions';
import type { GuideState } from '@/ui/guide/types/guide';

export const guideReducer = createReducer<GuideState>({}, (on) => {
  on.addCase(guideUpdate, (state, { payload: { userID, guide } }) => {
    state[userID] = { ...state[userID], [guide]: false };
  });
});
