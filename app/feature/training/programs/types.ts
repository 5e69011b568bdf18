import type { EditPlanMode, ProgramPhaseList, UserProgram } from '@/common/programs/types';
import type { FetchStatus } from '@/core/requests/fetchStatus';

/**
 * The programs of each user, and the phases of each program. The phases of a client's own program are stored by user,
 * all others by subscription.
 */
export type UserProgramsState = {
  programs: Record<number, { data?: UserProgram[]; status?: FetchStatus }>;
  trainingPlans: {
    byUserID: Record<number, ProgramPhaseList>;
    byUserProgramID: Record<number, ProgramPhaseList>;
  };
};

declare module '@/core/store/state' {
  interface RootState {
    userPrograms: UserProgramsState;
  }
}

declare module '@/common/navigation/types' {
  interface ScreenParams {
    /** `saveAsPlanId` is the id of the phase to edit or copy. */
    editPlan: { planMode: EditPlanMode; saveAsPlanId?: number };
    OnDemandFilter: { planID: number };
    /** Without a program, the screen lists the phases of the client's own program. */
    PhaseList: { userProgram?: UserProgram };
  }
}
