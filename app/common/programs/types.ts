import type { FetchStatus } from '@/core/requests/fetchStatus';

/** How many of a phase's workouts are requested: for the first page, which is persisted, and for each further page. */
export const FetchCount = { Initial: 20, Additional: 20 } as const;

/** The types of a client's programs: the main one, or an additional one. */
export const SubscribeType = { Core: 'core', Addon: 'addon' } as const;
export type SubscribeType = (typeof SubscribeType)[keyof typeof SubscribeType];

/** The types of programs: with phases, or with workouts that clients can do at any time. */
export const DurationType = { Phased: 'phased', OnDemand: 'onDemand' } as const;
export type DurationType = (typeof DurationType)[keyof typeof DurationType];

/** The types of phases: for training, or for a break. */
export const PlanType = { Regular: 'regular', TimeOff: 'timeOff' } as const;
export type PlanType = (typeof PlanType)[keyof typeof PlanType];

/**
 * How the length of a phase is given: by its last day, or as a number of weeks or months. `NotSpecified` is for phases
 * without dates.
 */
export const PlanDurationType = {
  SpecificDate: 'specificDate',
  Week: 'week',
  Month: 'month',
  NotSpecified: 'notSpecified',
} as const;
export type PlanDurationType = (typeof PlanDurationType)[keyof typeof PlanDurationType];

/** The types of a phase's schedule: with dates, or without an end. */
export const PlanScheduleType = { Schedule: 0, Ongoing: 1 } as const;
export type PlanScheduleType = (typeof PlanScheduleType)[keyof typeof PlanScheduleType];

/** Why the phase editor was opened. */
export const EditPlanMode = { Add: 'Add', Edit: 'Edit', Duplicate: 'Duplicate' } as const;
export type EditPlanMode = keyof typeof EditPlanMode;

export type UserProgram = {
  id: number;
  /** The id of the client's subscription. Missing for a program that a trainer made for this client only. */
  userProgramID?: number | null;
  name: string;
  durationType: DurationType;
  subscribeType?: SubscribeType;
  isEmpty?: boolean;
};

export type TrainingPlanPhase = {
  id: number;
  name: string;
  /** The first day, "YYYY-MM-DD". Missing if the phase never ends. */
  startDate?: string;
  /** The last day, "YYYY-MM-DD". Missing if the phase never ends. */
  endDate?: string;
  planType: PlanType;
  /** The number of weeks or months, if `durationType` is one of those. */
  duration?: number;
  durationType?: PlanDurationType;
  instruction?: string;
  /** The phase's place in time: "Current", "Next" or "Previous", in upper or lower case. */
  order?: string;
};

/** The phases of one program. `selectedPlanID` is the phase whose workouts are shown. */
export type ProgramPhaseList = { data?: TrainingPlanPhase[]; status?: FetchStatus; selectedPlanID?: number | null };

/**
 * A client's programs and their phases. `tpsbyUserProgramID` contains the phases of programs to which the client
 * subscribes, and `tpsByUserID` those of the program that was made for this client only.
 */
export type ProgramsAndPlans = {
  programs?: UserProgram[];
  tpsbyUserProgramID: Record<number, ProgramPhaseList>;
  tpsByUserID: Record<number, ProgramPhaseList>;
};
