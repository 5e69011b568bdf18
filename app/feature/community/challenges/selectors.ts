import { createSelector } from 'reselect';
import type { RootState } from '@/core/store/state';
import type { ChallengeListView } from '@/feature/community/challenges/types';

const listData = ({ groupChallenges }: RootState) => groupChallenges.challengeList.data;

export const getChallengeList = createSelector([listData], ({ challenges }) => Object.values(challenges));
export const getChallengeListItem = (challengeID: number) => (state: RootState) =>
  listData(state).challenges[challengeID];
export const getChallengeListStatus = ({ groupChallenges }: RootState) => groupChallenges.challengeList.status;

/** The challenges of the view whose names contain the term. */
export const getChallengeListIDsBySearchTerm = (searchTerm: string, view: ChallengeListView) => {
  const term = searchTerm.toLowerCase();
  return createSelector([listData], ({ mineIds, allIds, challenges }) => {
    const ids = view === 'all' ? allIds : mineIds;
    return term ? ids.filter((id) => challenges[id]?.challengeName.toLowerCase().includes(term)) : ids;
  });
};
