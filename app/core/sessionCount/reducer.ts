/*
 * Counts the sessions of one user. The new state replaces the old one, so another user's count is
 * dropped.
 */
import { storeUserSessionCount } from '@/core/sessionCount/actions';
import type { SessionCountState } from '@/core/sessionCount/types';
import { createReducer } from '@/core/store/reducer';

export const sessionCountReducer = createReducer<SessionCountState>({}, (builder) =>
  builder.addCase(storeUserSessionCount, (state, { payload: { userId } }) => ({ [userId]: (state[userId] ?? 0) + 1 })),
);
