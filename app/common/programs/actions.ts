import { FetchCount, type PlanDurationType, type TrainingPlanPhase } from '@/common/programs/types';
import { type Action, createAction } from '@/core/store/action';

/*
 * What several features ask of a client's phases and their workouts.
 */

/** The trainer has changed the client's meal plan. */
export const refreshMealPlan = createAction('REFRESH_MEAL_PLAN');
/** Phases have moved or are new, here or on the trainer's device. */
export const refreshProgramAndPhasesAndWorkouts = createAction('REFRESH_PROGRAM_AND_PHASES_AND_WORKOUTS');

/** Loads the days that a workout is planned for. */
export const getDailyWorkoutList = createAction(
  'GET_DAILY_WORKOUT_LIST',
  (planID: number | null, workoutID: number) => ({ payload: { planID, workoutID } }),
);
/** Loads the first page of a phase's workouts anew: of the chosen phase when none is named. */
export const fetchTrainingPlanWorkouts = createAction(
  'FETCH_TRAINING_PLAN_WORKOUTS',
  (planID?: number, fetchCount: number = FetchCount.Initial) => ({ payload: { planID, fetchCount } }),
);
export const fetchMorePlanWorkouts = createAction('TRAINING_PLAN_FETCH_MORE_PLAN_WORKOUTS', (planID: number) => ({
  payload: { planID },
}));

export const setCurrentTrainingPlan = createAction('SET_CURRENT_TRAINING_PLAN', (id: number, userID: number) => ({
  payload: { id, userID },
}));
/** Without a subscription it is a phase of the program that is the client's alone. */
export const setCurrentTrainingPhase = createAction(
  'SET_CURRENT_TRAINING_PHASE',
  (userProgramID: number | null, phaseID: number) => ({ payload: { userProgramID, phaseID } }),
);

// Changes of phases, which carry their fields beside the type

const createFlatAction = <Type extends string, Args extends unknown[], Fields extends object>(
  type: Type,
  prepare: (...args: Args) => Fields,
) =>
  Object.assign((...args: Args) => ({ type, ...prepare(...args) }), {
    type,
    match: (action: Action): action is { type: Type } & Fields => action.type === type,
  });

/** With `pushBackFlag` the phases that follow make room. */
/** Saves what was changed of the phase that was `seen`. What others have changed since stays. */
export const savePlan = createFlatAction(
  'SAVE_PLAN',
  (plan: TrainingPlanPhase, pushBackFlag: boolean, seen: TrainingPlanPhase) => ({ plan, pushBackFlag, seen }),
);
export const addPlan = createFlatAction('ADD_PLAN', (plan: Omit<TrainingPlanPhase, 'id'>) => ({ plan }));
/** With `moveUp` the phases that follow close the gap. */
export const deletePlan = createFlatAction(
  'DELETE_PLAN',
  (planId: number, moveUp: boolean, nextPlanId: number | null) => ({ planId, moveUp, nextPlanId }),
);
/** The plan's id is that of the phase that is copied. */
export const saveAsPlan = createFlatAction('SAVE_AS_PLAN', (plan: TrainingPlanPhase) => ({ plan }));
export const extendPlan = createFlatAction(
  'EXTEND_PLAN',
  (planId: number, duration: number, durationType: PlanDurationType) => ({ planId, duration, durationType }),
);
