import type { PlanScheduleType, TrainingPlanPhase } from '@/common/programs/types';
import type { DailyWorkout, ExerciseDef, WorkoutDef, WorkoutType } from '@/common/workouts/types';
import type { FetchStatus } from '@/core/requests/fetchStatus';

/** A workout of a training phase, or of a library, as the server lists it. */
export type PlanWorkout = {
  id: number;
  name: string;
  type: WorkoutType;
  /** Seconds, estimated. */
  duration?: number;
  /** Bare, without what stands around them in the workout itself. */
  exercises?: ExerciseDef[];
  /** Of a video workout. */
  media?: WorkoutDef['media'];
  /** Of a library: who else has it, in a word. */
  accessLevel?: string;
};

/** A day that a workout is planned for. */
export type PlannedDay = Pick<DailyWorkout, 'id' | 'date' | 'createdBy' | 'fromProgram'>;

/** Without `data` no list has come yet. `total` counts what the server has, loaded or not. */
export type WorkoutList = { data?: PlanWorkout[]; total: number; status?: FetchStatus };

/**
 * The workouts of each training phase, as far as they are loaded. `allIds` names the phases that have received a list,
 * the latest last: that order decides which of them outlast a restart.
 */
export type PlanWorkoutsState = { byId: Record<number, WorkoutList>; allIds: number[] };

/** Which of a phase's workouts are shown, and in which order. Durations are classes of minutes, such as "30". */
export type PlanWorkoutFilter = {
  equipments: string[];
  duration: string | null;
  sort: 'name' | 'lastModified';
};
/** What has been chosen for each phase. Each choice is stored for itself, so the others may be missing. */
export type PlanWorkoutsFiltersState = Record<number, Partial<PlanWorkoutFilter>>;

/** What the trainer or the client looks at in the program that is the client's alone. */
type PlanChoice = {
  /** In the order in which the server sends them. */
  plans?: TrainingPlanPhase[];
  selectedPlanId?: number | null;
  isSelectedPlanCurrent?: boolean;
};

/**
 * The phases that came with the sign-in, by user, beside the marks of what is going on. The choice falls on another phase
 * with each load and each change of a phase; workouts that are asked for without naming a phase are those of the chosen one.
 */
export type TrainingPlansState = {
  /** The meal plan is being loaded anew. */
  isLoading: boolean;
  bottomInProgress: boolean;
  /** What the phase editor offers for a client's first phase. */
  selectedPlanType: PlanScheduleType;
  showPushBackDialog: boolean;
  [userID: number]: PlanChoice | undefined;
};

declare module '@/core/store/state' {
  interface RootState {
    planWorkouts: PlanWorkoutsState;
    planWorkoutsFilters: PlanWorkoutsFiltersState;
    trainingPlans: TrainingPlansState;
  }
}
