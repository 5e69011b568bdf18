import { createReducer } from '@/core/store/reducer';
import { forceRpe, saveRpe } from '@/feature/training/exertion/actions';
import type { RpeState } from '@/feature/training/exertion/types';
import { updateWorkout } from '@/feature/training/workoutTracker/actions';

const initialState: RpeState = {};

export const rpeReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(saveRpe, (state, { payload: { attachTo, value, comment } }) => {
      state[attachTo] = { value, comment, isUnconfirmed: true };
    })
    .addCase(forceRpe, (state, { payload: { attachTo, forceToShow } }) => {
      state[attachTo] = { ...state[attachTo], forceToShow };
    })
    // A save can give the workout a new id. Store the rating under the new id, so that the client isn't asked again.
    .addCase(updateWorkout, (state, { payload: { id, previousId } }) => {
      const { [previousId]: rating, ...others } = state;
      if (!rating) return state;
      const { isUnconfirmed, ...confirmed } = rating;
      return { ...others, [id]: confirmed };
    });
});
