import { saveSessionTimeStamp } from '@/core/appState/actions';
import type { AppStateSlice } from '@/core/appState/types';
import { createReducer } from '@/core/store/reducer';

export const appStateReducer = createReducer<AppStateSlice>({ sessionTimeStamp: null }, (builder) =>
  builder.addCase(saveSessionTimeStamp, (state, { payload }) => {
    state.sessionTimeStamp = payload;
  }),
);
