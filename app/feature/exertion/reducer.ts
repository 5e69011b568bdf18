import { createReducer } from '@reduxjs/toolkit';
import { forceRpe, saveRpe } from '@/feature/exertion/actions';
import type { RpeState } from '@/feature/exertion/types';

const initialState: RpeState = {};

export const rpeReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(saveRpe, (state, { payload: { attachTo, value, comment } }) => {
      state[attachTo] = { value, comment };
    })
    .addCase(forceRpe, (state, { payload: { attachTo, forceToShow } }) => {
      state[attachTo] = { ...state[attachTo], forceToShow };
    });
});
