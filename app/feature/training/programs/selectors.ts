import { getUserProgramsFromState } from '@/common/programs/selectors';
import type { RootState } from '@/core/store/state';

export const getUserProgramsData = (userID: number) => (state: RootState) =>
  getUserProgramsFromState(state, userID).data;
export const getUserProgramsStatus = (userID: number) => (state: RootState) =>
  state.userPrograms.programs[userID]?.status?.status;
/** How the load of the phases went that are the client's alone. */
export const getTrainingPlansStatusByUserId = (userID: number) => (state: RootState) =>
  state.userPrograms.trainingPlans.byUserID[userID]?.status?.status;
