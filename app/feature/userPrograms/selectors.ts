import type { RootState } from '@/core/store/state';
import type { ProgramsAndPlans } from '@/feature/userPrograms/types';

export const getProgramsAndPlansFromState = ({ userPrograms }: RootState, userID: number): ProgramsAndPlans => ({
  programs: userPrograms.programs[userID]?.data,
  tpsbyUserProgramID: userPrograms.trainingPlans.byUserProgramID,
  tpsByUserID: userPrograms.trainingPlans.byUserID,
});
