import { FetchCount, type PlanDurationType, type TrainingPlanPhase } from '@/common/programs/types';
import { type Action, createAction } from '@/core/store/action';

/* Actions of clients' phases and workouts that several features use. */

/** The trainer has changed the client's meal plan. */
export const refreshMealPlan = createAction('REFRESH_MEAL_PLAN');
/** Phases have been moved or added, in this app or on another device of the trainer. */
export const refreshProgramAndPhasesAndWorkouts = createAction('REFRESH_PROGRAM_AND_PHASES_AND_WORKOUTS');

/** Loads the days for which a workout is scheduled. */
export const getDailyWorkoutList = createAction(
  'GET_DAILY_WORKOUT_LIST',
  (planID: number | null, workoutID: number) => ({ payload: { planID, workoutID } }),
);
/** Reloads the first page of a phase's workouts. Without a `planID`, reloads those of the selected phase. */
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
/** Selects a phase. Without a `userProgramID`, the phase belongs to the program that the trainer made for this client only. */
export const setCurrentTrainingPhase = createAction(
  'SET_CURRENT_TRAINING_PHASE',
  (userProgramID: number | null, phaseID: number) => ({ payload: { userProgramID, phaseID } }),
);

/** Creates an action creator for a change of a phase. Its actions have no `payload`: their fields are next to the `type`. */
const createFlatAction = <Type extends string, Args extends unknown[], Fields extends object>(
  type: Type,
  prepare: (...args: Args) => Fields,
) =>
  Object.assign((...args: Args) => ({ type, ...prepare(...args) }), {
    type,
    match: (action: Action): action is { type: Type } & Fields => action.type === type,
  });

/**
 * Saves the user's edits of a phase. `seen` is the phase before the edits: only the difference is saved, so that
 * changes by others are kept. `pushBackFlag` moves the following phases to later dates, to make room.
 */
export const savePlan = createFlatAction(
  'SAVE_PLAN',
  (plan: TrainingPlanPhase, pushBackFlag: boolean, seen: TrainingPlanPhase) => ({ plan, pushBackFlag, seen }),
);
export const addPlan = createFlatAction('ADD_PLAN', (plan: Omit<TrainingPlanPhase, 'id'>) => ({ plan }));
/** Deletes a phase. `moveUp` moves the following phases to earlier dates, to close the gap. */
export const deletePlan = createFlatAction(
  'DELETE_PLAN',
  (planId: number, moveUp: boolean, nextPlanId: number | null) => ({ planId, moveUp, nextPlanId }),
);
/** Copies a phase. `plan.id` is the id of the original. */
export const saveAsPlan = createFlatAction('SAVE_AS_PLAN', (plan: TrainingPlanPhase) => ({ plan }));
export const extendPlan = createFlatAction(
  'EXTEND_PLAN',
  (planId: number, duration: number, durationType: PlanDurationType) => ({ planId, duration, durationType }),
);
