import type { RootState } from '@/core/store/state';
import { trainerIsNotInSelectedLocation } from '@/feature/people/clients/selectors/filterModel';

export const getTrainersList = ({ userTrainers }: RootState) => userTrainers.data;
export const getTrainersListLoading = ({ userTrainers }: RootState) => userTrainers.isLoading;

/** True if the trainer is known to work at other locations only. */
export const isTrainerElsewhere = ({ userTrainers }: RootState, trainerID?: number, locationID?: number) => {
  // Check the location's own list first, because it is newer than the list that was loaded at sign-in.
  if (locationID && userTrainers.byLocation[locationID]?.data.some(({ id }) => id === trainerID)) return false;
  const known = [userTrainers, ...Object.values(userTrainers.byLocation)].flatMap(({ data }) => data);
  return trainerID !== undefined && trainerIsNotInSelectedLocation(known, trainerID, locationID);
};
