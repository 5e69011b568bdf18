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

/** What epics read and reckon of programs and their phases. */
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

declare module '@/core/store/state' {
  interface Services {
    UserProgram: typeof UserProgram;
  }
}
