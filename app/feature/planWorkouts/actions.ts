import type { FetchStatus } from '@/core/requests/fetchStatus';
import { createAction } from '@/core/store/action';
import type { PlanWorkout } from '@/feature/planWorkouts/types';

const prepare = (planID: number, data: PlanWorkout[], total: number) => ({ payload: { planID, data, total } });
export const planWorkoutsStoreList = createAction('PLAN_WORKOUTS_STORE_LIST', prepare);
export const planWorkoutsAppendList = createAction('PLAN_WORKOUTS_APPEND_LIST', prepare);
export const planWorkoutsStoreStatus = createAction(
  'PLAN_WORKOUTS_STORE_STATUS',
  (planID: number, status: FetchStatus) => ({ payload: { planID, status } }),
);
