import type { ProgramPhaseList, TrainingPlanPhase, UserProgram } from '@/common/programs/types';
import type { FetchStatus } from '@/core/requests/fetchStatus';
import { createAction } from '@/core/store/action';

/**
 * Loads the client's programs and their phases. With `keepsChoice`, the phase that the user has selected stays
 * selected, but only until the end of the day. After that, the current phase is selected.
 */
export const refreshProgramsAndPhases = createAction('REFRESH_PROGRAMS_AND_PHASES', (keepsChoice = false) => ({
  payload: { keepsChoice },
}));

/** Loads only the client's programs. */
export const fetchUserProgramList = createAction('USER_PROGRAMS_FETCH_LIST');
/**
 * Loads the phases of a program. `userProgramID` is the client's subscription to a program of the business. Without it,
 * loads the phases of the client's own program.
 */
export const fetchTrainingPlanList = createAction(
  'USER_PROGRAMS_FETCH_TP_LIST',
  (userID: number, userProgramID?: number | null) => ({ payload: { userID, userProgramID } }),
);
/** Opens the editor for a new phase of the client's own program. */
export const addNewPhase = createAction('USER_PROGRAMS_ADD_NEW_PHASE');
/** Opens the filter for the workouts of an on-demand program. */
export const openOnDemandFilter = createAction('OPEN_ON_DEMAND_FILTER', (planID: number, isFromMaster: boolean) => ({
  payload: { planID, isFromMaster },
}));

export const userProgramsStoreList = createAction(
  'USER_PROGRAMS_STORE_LIST',
  (userID: number, userPrograms: UserProgram[]) => ({ payload: { userID, userPrograms } }),
);
export const userProgramsStoreStatus = createAction(
  'USER_PROGRAMS_STORE_STATUS',
  (userID: number, status: FetchStatus) => ({ payload: { userID, status } }),
);
export const userProgramsReset = createAction('USER_PROGRAMS_RESET');

// Actions that store the phases of the clients' own programs, by user

export const userTrainingPlanStoreUserIDPlans = createAction(
  'USER_TRAINING_PLANS_STORE_USERID_PLANS',
  (userID: number, plans: TrainingPlanPhase[]) => ({ payload: { userID, plans } }),
);
export const userTrainingPlanStoreUserIDPlanStatus = createAction(
  'USER_TRAINING_PLANS_STORE_USER_ID_PLANS_STATUS',
  (userID: number, status: FetchStatus) => ({ payload: { userID, status } }),
);
export const userTrainingPlanStoreCurrentUserIDPlan = createAction(
  'USER_TRAINING_PLANS_STORE_CURRENT_USER_ID_PLAN',
  (userID: number, selectedPlanID: number | null) => ({ payload: { userID, selectedPlanID } }),
);

// Actions that store the phases of subscribed programs, by subscription

export const userTrainingPlanStoreUserProgramIDPlans = createAction(
  'USER_TRAINING_PLANS_STORE_USER_PROGRAM_ID_PLANS',
  (userProgramID: number, plans: TrainingPlanPhase[]) => ({ payload: { userProgramID, plans } }),
);
export const userTrainingPlanStoreUserProgramIDPlanStatus = createAction(
  'USER_TRAINING_PLANS_STORE_USER_PROGRAM_ID_PLANS_STATUS',
  (userProgramID: number, status: FetchStatus) => ({ payload: { userProgramID, status } }),
);
export const userTrainingPlanStoreCurrentUserProgramIDPlan = createAction(
  'USER_TRAINING_PLANS_STORE_CURRENT_PROGRAM_ID_PLAN',
  (userProgramID: number, selectedPlanID: number | null) => ({ payload: { userProgramID, selectedPlanID } }),
);

// Actions that replace the stored phases of all programs

type PhaseLists = Record<number, ProgramPhaseList>;
/** Replaces the phases of all clients' own programs. The key is the client's id. */
export const userTrainingPlanStoreByUserID = createAction(
  'USER_TRAINING_PLANS_STORE_BY_USER_ID',
  (data: PhaseLists) => ({ payload: { data } }),
);
/** Replaces the phases of all subscribed programs. The key is the id of the subscription. */
export const userTrainingPlanStoreByUserProgramID = createAction(
  'USER_TRAINING_PLANS_STORE_BY_USER_PROGRAM_ID',
  (data: PhaseLists) => ({ payload: { data } }),
);
export const userTrainingPlansReset = createAction('USER_TRAINING_PLANS_RESET');
