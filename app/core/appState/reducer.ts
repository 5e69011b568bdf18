import { createReducer } from '@reduxjs/toolkit';
import { saveSessionTimeStamp } from '@/core/appState/actions';
import type { AppStateSlice } from '@/core/appState/types';

export const appStateReducer = createReducer<AppStateSlice>({ sessionTimeStamp: null }, (builder) =>
  builder.addCase(saveSessionTimeStamp, (state, { payload }) => {
    state.sessionTimeStamp = payload;
  }),
);
