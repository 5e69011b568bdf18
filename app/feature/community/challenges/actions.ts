import { createAction } from '@/core/store/action';
import type { ChallengeListView, ChallengeRecord, ChallengeRole } from '@/feature/community/challenges/types';

/** Loads the challenges of that view. */
export const getListChallengeAction = createAction(
  'GROUP_CHALLENGES_GET_LIST',
  (view: ChallengeListView, role?: ChallengeRole) => ({ payload: { view, role } }),
);

export const setChallengeListStatus = createAction<'loading' | 'success' | 'error'>('GROUP_CHALLENGES_LIST_STATUS');
export const setChallengeList = createAction<{ data: ChallengeRecord[]; view: ChallengeListView }>(
  'GROUP_CHALLENGES_SET_LIST',
);

const ofChallenge = (type: string) => createAction(type, (challenge: number) => ({ payload: { challenge } }));

/** Loads a challenge and opens it. */
export const openChallengeScreen = ofChallenge('GROUP_CHALLENGES_OPEN');
/** The same, with its rules in front. */
export const openChallengeRulesTab = ofChallenge('GROUP_CHALLENGES_OPEN_RULES');
/** The same, with the place that the user has come to, if it is one of the first three. */
export const handleChallengeFinishNotification = createAction(
  'GROUP_CHALLENGES_OPEN_FINISHED',
  (challenge: number, currentPosition: number) => ({ payload: { challenge, currentPosition } }),
);
/** The same, with the threshold that the user has reached, if it is the last one. */
export const handleChallengeThresholdNotification = createAction(
  'GROUP_CHALLENGES_OPEN_THRESHOLD',
  (challenge: number, levelReached: number) => ({ payload: { challenge, levelReached } }),
);
