import { createSelector } from 'reselect';
import { isFoundIn } from '@/common/search/plainSigns';
import { noPages } from '@/core/requests/pages';
import type { RootState } from '@/core/store/state';
import {
  type ChallengeListView,
  ChallengeRole,
  type LevelType,
  type ParticipantListName,
} from '@/feature/community/challenges/types';

const none: number[] = [];
const listData = ({ groupChallenges }: RootState) => groupChallenges.challengeList.data;

export const getChallengeList = createSelector([listData], ({ challenges }) => Object.values(challenges));
export const getChallengeListItem = (challengeID: number) => (state: RootState) =>
  listData(state).challenges[challengeID];
export const getChallengeListStatus = (view: ChallengeListView) => (state: RootState) =>
  state.groupChallenges.listStatus[view];

/** Selects the ids of the challenges in a view whose names contain the search term. */
export const getChallengeListIDsBySearchTerm = (searchTerm: string, view: ChallengeListView) =>
  createSelector([listData], ({ mineIds, allIds, challenges }) => {
    const ids = view === 'all' ? allIds : (mineIds ?? none);
    return searchTerm ? ids.filter((id) => challenges[id] && isFoundIn(challenges[id].challengeName, searchTerm)) : ids;
  });

/** Selects the full record of a challenge. `undefined` until the challenge has been opened. */
export const getChallengeDetails = (challengeID: number) => (state: RootState) =>
  state.groupChallenges.details[challengeID];

const hasRole = (role: ChallengeRole) => (challengeID: number) => (state: RootState) =>
  (getChallengeDetails(challengeID)(state) ?? getChallengeListItem(challengeID)(state))?.singedInRole === role;
export const isChallengeParticipant = hasRole(ChallengeRole.challengeParticipant);
export const isChallengeLeader = hasRole(ChallengeRole.challengeLeader);

export const getThresholdTheme = (challengeID: number) => (state: RootState) =>
  getChallengeDetails(challengeID)(state)?.theme;

export const getChallengeOverview = (challengeID: number) => (state: RootState) =>
  state.groupChallenges.overviews[challengeID];
export const getChallengeOverviewLevel = (challengeID: number, level: LevelType) => (state: RootState) =>
  getChallengeOverview(challengeID)(state)?.levels[level];
/**
 * Selects the number of all participants: the sum of all levels, or `userCount` if it is higher. The levels of a leaderboard
 * contain only the first places.
 */
export const getChallengeOverviewTotalParticipants = (challengeID: number) => (state: RootState) => {
  const levels = Object.values(getChallengeOverview(challengeID)(state)?.levels ?? {});
  const counted = levels.reduce((sum, { participantCount }) => sum + participantCount, 0);
  return Math.max(counted, getChallengeDetails(challengeID)(state)?.userCount ?? 0);
};

const nobody = { ...noPages, searchTerm: '' };
export const getParticipants = (challengeID: number, list: ParticipantListName) => (state: RootState) =>
  state.groupChallenges.participants[challengeID]?.[list] ?? nobody;

export const getChallengeAdmins = (challengeID: number) => (state: RootState) =>
  state.groupChallenges.admins[challengeID] ?? nobody;
