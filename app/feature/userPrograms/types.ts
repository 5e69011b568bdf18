import type { FetchStatus } from '@/core/requests/fetchStatus';

/** How many of a plan's workouts are asked for at first. As many outlast a restart of the app. */
export const FetchCount = { Initial: 20 } as const;

export const DurationType = { Phased: 'phased', OnDemand: 'onDemand' } as const;
export type DurationType = (typeof DurationType)[keyof typeof DurationType];

/** A phase is for training, or a break from it. */
export const PlanType = { Regular: 'regular', TimeOff: 'timeOff' } as const;
export type PlanType = (typeof PlanType)[keyof typeof PlanType];

export type UserProgram = {
  id: number;
  /** The client's subscription. The program that a trainer builds for this client alone has none. */
  userProgramID?: number | null;
  name: string;
  durationType: DurationType;
  subscribeType?: 'core' | 'addon';
  isEmpty?: boolean;
};

export type TrainingPlanPhase = {
  id: number;
  name: string;
  /** Its first and its last day, "YYYY-MM-DD". A phase that goes on without end has neither. */
  startDate?: string;
  endDate?: string;
  planType: PlanType;
};

/** The phases of one program, and the one whose workouts are shown. */
export type ProgramPhaseList = { data?: TrainingPlanPhase[]; status?: FetchStatus; selectedPlanID?: number };

/** A client's programs with their phases: by subscription, and by user for the program that is the client's alone. */
export type ProgramsAndPlans = {
  programs?: UserProgram[];
  tpsbyUserProgramID: Record<number, ProgramPhaseList>;
  tpsByUserID: Record<number, ProgramPhaseList>;
};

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
