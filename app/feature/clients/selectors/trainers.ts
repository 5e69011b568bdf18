import type { RootState } from '@/core/store/state';

export const getTrainersList = ({ userTrainers }: RootState) => userTrainers.data;
export const getTrainersListByLocation = (locationID: number) => (state: RootState) =>
  state.userTrainers.byLocation[locationID]?.data;
export const getTrainersListLoading = ({ userTrainers }: RootState) => userTrainers.isLoading;
export const getTrainersListAppending = ({ userTrainers }: RootState) => userTrainers.isAppending;
