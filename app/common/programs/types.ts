import type { FetchStatus } from '@/core/requests/fetchStatus';

/** How many of a phase's workouts are asked for at first, and when more are wanted. The first page outlasts a restart. */
export const FetchCount = { Initial: 20, Additional: 20 } as const;

/** How a client holds a program: as the main one, or as one more. */
export const SubscribeType = { Core: 'core', Addon: 'addon' } as const;
export type SubscribeType = (typeof SubscribeType)[keyof typeof SubscribeType];

/** A program runs in phases, or its workouts are there for the taking. */
export const DurationType = { Phased: 'phased', OnDemand: 'onDemand' } as const;
export type DurationType = (typeof DurationType)[keyof typeof DurationType];

/** A phase is for training, or a break from it. */
export const PlanType = { Regular: 'regular', TimeOff: 'timeOff' } as const;
export type PlanType = (typeof PlanType)[keyof typeof PlanType];

/** How the length of a phase is given. That of one without dates isn't. */
export const PlanDurationType = {
  SpecificDate: 'specificDate',
  Week: 'week',
  Month: 'month',
  NotSpecified: 'notSpecified',
} as const;
export type PlanDurationType = (typeof PlanDurationType)[keyof typeof PlanDurationType];

/** Does a phase have dates, or go on without end? */
export const PlanScheduleType = { Schedule: 0, Ongoing: 1 } as const;
export type PlanScheduleType = (typeof PlanScheduleType)[keyof typeof PlanScheduleType];

/** What the phase editor is opened for. */
export const EditPlanMode = { Add: 'Add', Edit: 'Edit', Duplicate: 'Duplicate' } as const;
export type EditPlanMode = keyof typeof EditPlanMode;

export type UserProgram = {
  id: number;
  /** The client's subscription. The program that a trainer builds for this client alone has none. */
  userProgramID?: number | null;
  name: string;
  durationType: DurationType;
  subscribeType?: SubscribeType;
  isEmpty?: boolean;
};

export type TrainingPlanPhase = {
  id: number;
  name: string;
  /** Its first and its last day, "YYYY-MM-DD". A phase that goes on without end has neither. */
  startDate?: string;
  endDate?: string;
  planType: PlanType;
  /** In weeks or months, where `durationType` says so. */
  duration?: number;
  durationType?: PlanDurationType;
  instruction?: string;
  /** Where the phase stands today, in whatever case: "Current", "Next" or "Previous". */
  order?: string;
};

/** The phases of one program, and the one whose workouts are shown. */
export type ProgramPhaseList = { data?: TrainingPlanPhase[]; status?: FetchStatus; selectedPlanID?: number | null };

/** A client's programs with their phases: by subscription, and by user for the program that is the client's alone. */
export type ProgramsAndPlans = {
  programs?: UserProgram[];
  tpsbyUserProgramID: Record<number, ProgramPhaseList>;
  tpsByUserID: Record<number, ProgramPhaseList>;
};
