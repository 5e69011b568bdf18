/*
 * Defines the actions of a challenge list: one asks for a view, the other two bring back the
 * request's status and the records that were found.
 */
import { createAction } from '@/core/store/action';
import type { ChallengeListView, ChallengeRecord, ChallengeRole } from '@/feature/groupChallenges/types';

/** Loads the challenges of that view. */
export const getListChallengeAction = createAction(
  'GROUP_CHALLENGES_GET_LIST',
  (view: ChallengeListView, role?: ChallengeRole) => ({ payload: { view, role } }),
);

/**
 * The payload is the bare status, without the view that it belongs to.
 */
export const setChallengeListStatus = createAction<'loading' | 'success' | 'error'>('GROUP_CHALLENGES_LIST_STATUS');
export const setChallengeList = createAction<{ data: ChallengeRecord[]; view: ChallengeListView }>(
  'GROUP_CHALLENGES_SET_LIST',
);
