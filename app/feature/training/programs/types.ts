import type { EditPlanMode, ProgramPhaseList, UserProgram } from '@/common/programs/types';
import type { FetchStatus } from '@/core/requests/fetchStatus';

/** The programs of each user, and the phases of each program. The plan tab and the calendar's load fill it. */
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
    /** `saveAsPlanId` names the phase that is edited or copied. */
    editPlan: { planMode: EditPlanMode; saveAsPlanId?: number };
    OnDemandFilter: { planID: number };
    /** Without a program it lists the phases that are the client's alone. */
    PhaseList: { userProgram?: UserProgram };
  }
}
