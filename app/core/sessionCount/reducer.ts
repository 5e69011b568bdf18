import { createReducer } from '@reduxjs/toolkit';
import { storeUserSessionCount } from '@/core/sessionCount/actions';
import type { SessionCountState } from '@/core/sessionCount/types';

export const sessionCountReducer = createReducer<SessionCountState>({}, (builder) =>
  builder.addCase(storeUserSessionCount, (state, { payload: { userId } }) => ({ [userId]: (state[userId] ?? 0) + 1 })),
);
