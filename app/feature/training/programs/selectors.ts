import { getUserProgramsFromState } from '@/common/programs/selectors';
import type { RootState } from '@/core/store/state';

export const getUserProgramsData = (userID: number) => (state: RootState) =>
  getUserProgramsFromState(state, userID).data;
export const getUserProgramsStatus = (userID: number) => (state: RootState) =>
  state.userPrograms.programs[userID]?.status?.status;
