import type { RootState } from '@/core/store/state';
import type { ProgramPhaseList, ProgramsAndPlans } from '@/feature/userPrograms/types';

export const getProgramsAndPlansFromState = ({ userPrograms }: RootState, userID: number): ProgramsAndPlans => ({
  programs: userPrograms.programs[userID]?.data,
  tpsbyUserProgramID: userPrograms.trainingPlans.byUserProgramID,
  tpsByUserID: userPrograms.trainingPlans.byUserID,
});

const noPhases: ProgramPhaseList = { data: [] };

/** The phases of a program: of the client's own one without a subscription. */
export const getPlanDataStatusFromState = (
  { userPrograms: { trainingPlans } }: RootState,
  userID: number,
  userProgramID?: number | null,
) => (userProgramID ? trainingPlans.byUserProgramID[userProgramID] : trainingPlans.byUserID[userID]) ?? noPhases;

/** The phase that is chosen of the client's first program. */
export const getSelectedPhase = (state: RootState, userID: number) => {
  const program = state.userPrograms.programs[userID]?.data?.[0];
  const { data = [], selectedPlanID } = getPlanDataStatusFromState(state, userID, program?.userProgramID);
  return data.find(({ id }) => id === selectedPlanID);
};
