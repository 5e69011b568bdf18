import type { RootState } from '@/core/store/state';
import { trainerIsNotInSelectedLocation } from '@/feature/people/clients/selectors/filterModel';

export const getTrainersList = ({ userTrainers }: RootState) => userTrainers.data;
export const getTrainersListLoading = ({ userTrainers }: RootState) => userTrainers.isLoading;

/** All trainers that have been loaded, at any location. */
export const getKnownTrainers = ({ userTrainers }: RootState) =>
  [userTrainers, ...Object.values(userTrainers.byLocation)].flatMap(({ data }) => data);

/** True if the trainer is known to work at other locations only. */
export const isTrainerElsewhere = (state: RootState, trainerID?: number, locationID?: number) => {
  // Check the location's own list first, because it is newer than the list that was loaded at sign-in.
  if (locationID && state.userTrainers.byLocation[locationID]?.data.some(({ id }) => id === trainerID)) return false;
  return trainerID !== undefined && trainerIsNotInSelectedLocation(getKnownTrainers(state), trainerID, locationID);
};
