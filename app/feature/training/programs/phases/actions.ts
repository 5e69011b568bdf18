import type { PlanScheduleType, TrainingPlanPhase } from '@/common/programs/types';
import type { FetchStatus } from '@/core/requests/fetchStatus';
import { createAction } from '@/core/store/action';
import type { PlanWorkout, PlanWorkoutFilter } from '@/feature/training/programs/phases/types';

// Actions that change the workouts of a phase in the store

const prepare = (planID: number, data: PlanWorkout[], total: number) => ({ payload: { planID, data, total } });
export const planWorkoutsStoreList = createAction('PLAN_WORKOUTS_STORE_LIST', prepare);
export const planWorkoutsAppendList = createAction('PLAN_WORKOUTS_APPEND_LIST', prepare);
export const planWorkoutsStoreStatus = createAction(
  'PLAN_WORKOUTS_STORE_STATUS',
  (planID: number, status: FetchStatus) => ({ payload: { planID, status } }),
);
export const planWorkoutsReset = createAction('PLAN_WORKOUTS_RESET');

/** Changes some filters of a phase and keeps the others. Its workouts then have to be reloaded. */
export const planWorkoutsFilterSet = createAction(
  'PLAN_WORKOUTS_FILTER_SET',
  (planID: number, filter: Partial<PlanWorkoutFilter>) => ({ payload: { planID, filter } }),
);
/** Removes the filters of all phases. */
export const planWorkoutsFilterReset = createAction('PLAN_WORKOUTS_FILTER_RESET');

// Actions that change the phases of the client's own program in the store

export const fetchTrainingPlanDataSuccess = createAction(
  'FETCH_TRAINING_PLAN_DATA_SUCCESS',
  (data: { plans?: TrainingPlanPhase[] }, userId: number, isTrainer: boolean) => ({
    payload: { data, userId, isTrainer },
  }),
);
export const selectTrainingPlan = createAction('SELECT_TRAINING_PLAN', (id: number | null, userId: number) => ({
  payload: { id, userId },
}));
export const trainingPlanIsLoading = createAction<boolean>('TRAINING_PLAN_IS_LOADING');
export const trainingPlanBottomInProgress = createAction('TRAINING_PLAN_BOTTOM_PROGRESS', (inProgress: boolean) => ({
  payload: { inProgress },
}));
export const setPlanType = createAction('SET_PLAN_TYPE', (planType: PlanScheduleType) => ({ payload: { planType } }));
