import { useEffect } from 'react';
import { useDispatch } from 'react-redux';
import { getUserProfiles } from '@/common/user/requests/actions';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { getChallengeList } from '@/feature/community/challenges/selectors';
import type { FilterLists } from '@/feature/people/clients/selectors/filterModel';
import { getTrainersList } from '@/feature/people/clients/selectors/trainers';

/** Returns the trainers to choose from. Adds the selected trainer, who may be on a page that isn't loaded yet. */
const useTrainers = (trainerID?: number | null) => {
  const dispatch = useDispatch();
  const trainers = useAppSelector(getTrainersList);
  const found = useAppSelector(({ userTrainers }) => userTrainers.searchList);
  const profile = useAppSelector((state) => (trainerID ? User.profileById(state, trainerID) : undefined));
  const known = [...trainers, ...found].find(({ id }) => id === trainerID);
  const isUnknown = Boolean(trainerID) && !known;
  const isMissing = isUnknown && !profile;
  useEffect(() => {
    if (trainerID && isMissing) dispatch(getUserProfiles([trainerID]));
  }, [dispatch, trainerID, isMissing]);
  if (!trainerID || !isUnknown) return [...trainers, ...found];
  const { firstName, lastName } = profile ?? {};
  return [...trainers, { id: trainerID, firstName, lastName }];
};

/** Returns the lists in which the filter's rows find the names of their selected values. */
export const useFilterLists = (trainerID?: number | null): FilterLists => {
  const programs = useAppSelector(({ program }) => program.programs);
  return {
    locations: useAppSelector(User.getUserLocations),
    trainers: useTrainers(trainerID),
    userTags: useAppSelector(({ userTag }) => userTag.data),
    minePrograms: programs.mine ?? [],
    sharedPrograms: programs.shared ?? [],
    userGroups: useAppSelector(({ userGroups }) => userGroups.data),
    purchaseList: useAppSelector(({ paymentInfo }) => paymentInfo.purchaseList),
    challengeList: useAppSelector(getChallengeList),
  };
};
