import { getShownPhase } from '@/common/programs/phases';
import { sortUserPrograms } from '@/common/programs/programs';
import { type ProgramPhaseList, type ProgramsAndPlans, SubscribeType, type UserProgram } from '@/common/programs/types';
import * as User from '@/common/user/selectors';
import { defaultFetchStatus, type FetchStatus } from '@/core/requests/fetchStatus';
import type { RootState } from '@/core/store/state';

const notLoaded: { data?: UserProgram[]; status?: FetchStatus } = { status: defaultFetchStatus };
const noPhases: ProgramPhaseList = { data: [], status: defaultFetchStatus };

export const getUserProgramsFromState = ({ userPrograms }: RootState, userID: number) =>
  userPrograms.programs[userID] ?? notLoaded;

/** The main program of the user whose data is on screen. */
export const getCoreUserProgram = (state: RootState) =>
  getUserProgramsFromState(state, User.id(state)).data?.find(
    ({ subscribeType }) => subscribeType === SubscribeType.Core,
  ) ?? null;

export const getProgramsAndPlansFromState = ({ userPrograms }: RootState, userID: number): ProgramsAndPlans => ({
  programs: userPrograms.programs[userID]?.data,
  tpsbyUserProgramID: userPrograms.trainingPlans.byUserProgramID,
  tpsByUserID: userPrograms.trainingPlans.byUserID,
});

/** The phases of a program: of the client's own one without a subscription. */
export const getPlanDataStatusFromState = (
  { userPrograms: { trainingPlans } }: RootState,
  userID: number,
  userProgramID?: number | null,
) => (userProgramID ? trainingPlans.byUserProgramID[userProgramID] : trainingPlans.byUserID[userID]) ?? noPhases;

/** The phase that is shown of the client's first program. */
export const getSelectedPhase = (state: RootState, userID: number) => {
  const [program] = sortUserPrograms(getUserProgramsFromState(state, userID).data);
  return getShownPhase(getPlanDataStatusFromState(state, userID, program?.userProgramID));
};
