import type { PlanScheduleType, TrainingPlanPhase } from '@/common/programs/types';
import type { DailyWorkout, ExerciseDef, WorkoutDef, WorkoutType } from '@/common/workouts/types';
import type { FetchStatus } from '@/core/requests/fetchStatus';

/** A workout in the server's list of a phase or a library. */
export type PlanWorkout = {
  id: number;
  name: string;
  type: WorkoutType;
  /** The estimated duration in seconds. */
  duration?: number;
  /** The exercises without the client's results. */
  exercises?: ExerciseDef[];
  /** Set for a video workout. */
  media?: WorkoutDef['media'];
  /** The name of the access level. Set only for workouts from a library. */
  accessLevel?: string;
};

/** A day for which a workout is scheduled. */
export type PlannedDay = Pick<DailyWorkout, 'id' | 'date' | 'createdBy' | 'fromProgram'>;

/** `data` is missing until the list is loaded. `total` is the number of workouts on the server. */
export type WorkoutList = { data?: PlanWorkout[]; total: number; status?: FetchStatus };

/**
 * The loaded workouts of each phase. `allIds` contains the phases in the order in which their lists were loaded. The last ones
 * are stored for a restart.
 */
export type PlanWorkoutsState = { byId: Record<number, WorkoutList>; allIds: number[] };

/** The filter and the order of a phase's workouts. `duration` is a number of minutes such as "30". */
export type PlanWorkoutFilter = {
  equipments: string[];
  duration: string | null;
  sort: 'name' | 'lastModified';
};
/** The selected filters of each phase. Only the selected fields are stored, so the others may be missing. */
export type PlanWorkoutsFiltersState = Record<number, Partial<PlanWorkoutFilter>>;

/** The phases of a client's own program, and which of them is selected. */
type PlanChoice = {
  /** The phases, in the server's order. */
  plans?: TrainingPlanPhase[];
  selectedPlanId?: number | null;
  isSelectedPlanCurrent?: boolean;
};

/**
 * For each user, the phases of their own program as they were loaded after the sign-in, and the selected phase. Also
 * contains some loading states.
 */
export type TrainingPlansState = {
  /** True while the meal plan is reloaded. */
  isLoading: boolean;
  bottomInProgress: boolean;
  /** The type of a client's first phase in the phase editor: with dates, or ongoing. */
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
