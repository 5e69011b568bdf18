import type { ProgramPhaseList, UserProgram } from '@/common/programs/types';
import type { FetchStatus } from '@/core/requests/fetchStatus';
import { createAction } from '@/core/store/action';

/** Loads the client's programs, with the phases of each. */
export const refreshProgramsAndPhases = createAction('REFRESH_PROGRAMS_AND_PHASES');

export const userProgramsStoreList = createAction(
  'USER_PROGRAMS_STORE_LIST',
  (userID: number, userPrograms: UserProgram[]) => ({ payload: { userID, userPrograms } }),
);
export const userProgramsStoreStatus = createAction(
  'USER_PROGRAMS_STORE_STATUS',
  (userID: number, status: FetchStatus) => ({ payload: { userID, status } }),
);

type PhaseLists = Record<number, ProgramPhaseList>;
/** Replaces the phases of all programs that were made for one client alone, by that client. */
export const userTrainingPlanStoreByUserID = createAction(
  'USER_TRAINING_PLANS_STORE_BY_USER_ID',
  (data: PhaseLists) => ({ payload: { data } }),
);
/** Replaces the phases of all programs that clients are subscribed to, by the subscription. */
export const userTrainingPlanStoreByUserProgramID = createAction(
  'USER_TRAINING_PLANS_STORE_BY_USER_PROGRAM_ID',
  (data: PhaseLists) => ({ payload: { data } }),
);
