/*
 * Bundles the program and phase functions into one object and declares it as a service of the
 * store, so that epics can get them by injection instead of importing them.
 */
import { currentPlanPhaseID, mergeNewPlan } from '@/common/programs/phases';
import { filterUserPrograms, sortUserPrograms, userProgramConfig } from '@/common/programs/programs';
import {
  getCoreUserProgram,
  getCustomProgramPlanFromState,
  getPlanDataStatusFromState,
  getProgramsAndPlansFromState,
  getUserProgramPlanFromState,
  getUserProgramsFromState,
} from '@/common/programs/selectors';

/** The selectors and functions for programs and phases that epics use. */
export const UserProgram = {
  currentPlanPhaseID,
  filterUserPrograms,
  getCoreUserProgram,
  getCustomProgramPlanFromState,
  getPlanDataStatusFromState,
  getProgramsAndPlansFromState,
  getUserProgramPlanFromState,
  getUserProgramsFromState,
  mergeNewPlan,
  sortUserPrograms,
  userProgramConfig,
};

/**
 * Merges a member into the existing `Services` interface. This affects types alone and creates
 * nothing at run time; `typeof` keeps the member in step with the object above.
 */
declare module '@/core/store/state' {
  interface Services {
    UserProgram: typeof UserProgram;
  }
}
