import { closeScreen } from '@/common/navigation/actions';
import type { Action } from '@/core/store/action';
import type { RootState, Services } from '@/core/store/state';
import {
  challengeGone,
  getChallengeAction,
  getLeaderboardParticipantListAction,
  getLeaderboardParticipantSnapshotListAction,
  getParticipantOverviewAction,
  getThresholdParticipantListAction,
} from '@/feature/community/challenges/actions';
import { getChallengeDetails } from '@/feature/community/challenges/selectors';
import { ChallengeType, DEFAULT_PARTICIPANTS_TO_DISPLAY, type LevelType } from '@/feature/community/challenges/types';

/** Reloads the overview and the participant lists on open screens, each list with its current search term. */
const reloadLists = (state: RootState, challengeID: number): Action[] => {
  const isLeaderboard = getChallengeDetails(challengeID)(state)?.challengeType === ChallengeType.leaderBoard;
  const lists = Object.entries(state.groupChallenges.participants[challengeID] ?? {}).filter(
    ([, { isClosed }]) => !isClosed,
  );
  return [
    getParticipantOverviewAction({ challengeID, participantsToDisplay: DEFAULT_PARTICIPANTS_TO_DISPLAY }),
    ...lists.map(([list, { searchTerm }]) => {
      if (list === 'snapshot') return getLeaderboardParticipantSnapshotListAction(challengeID);
      if (isLeaderboard) {
        return getLeaderboardParticipantListAction(challengeID, 'initial', searchTerm, list === 'tab' ? 'tab' : 'all');
      }
      const level = list === 'all' ? null : (list as LevelType);
      return getThresholdParticipantListAction(challengeID, 'initial', searchTerm, level);
    }),
  ];
};

/** Reloads everything that changes with the participants: the challenge itself, the overview and the open lists. */
export const reloadParticipants = (state: RootState, challengeID: number) => [
  getChallengeAction(challengeID),
  ...reloadLists(state, challengeID),
];

/**
 * Removes a challenge that the server no longer has, and closes all of its screens, also those behind other screens: without the
 * challenge's data they would be blank.
 */
export const forgetChallenge = (challengeID: number, { NavigationService }: Services): Action[] => {
  const isAbout = ({ params }: { params?: object }) =>
    (params as { challenge?: number } | undefined)?.challenge === challengeID;
  const open = NavigationService.selectors.getSnapshot()?.routes.filter(isAbout) ?? [];
  return [...open.map(({ key }) => closeScreen(key)), challengeGone(challengeID)];
};
