/*
 * Keeps one location per user. A new answer is merged over the stored one, so fields it lacks
 * survive.
 */
import { addLocation } from '@/common/locations/actions';
import type { LocationState } from '@/common/locations/types';
import { createReducer } from '@/core/store/reducer';

export const locationReducer = createReducer<LocationState>({}, (on) => {
  on.addCase(addLocation, (state, { payload: { userid, location } }) => {
    state[userid] = { ...state[userid], ...location };
  });
});
