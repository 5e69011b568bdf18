import { checkIfPlanIsCurrent, getSelectedPlanId } from '@/common/programs/phases';
import { PlanScheduleType } from '@/common/programs/types';
import { createReducer } from '@/core/store/reducer';
import {
  fetchTrainingPlanDataSuccess,
  planWorkoutsAppendList,
  planWorkoutsFilterReset,
  planWorkoutsFilterSet,
  planWorkoutsReset,
  planWorkoutsStoreList,
  planWorkoutsStoreStatus,
  selectTrainingPlan,
  setPlanType,
  trainingPlanBottomInProgress,
  trainingPlanIsLoading,
} from '@/feature/training/programs/phases/actions';
import type {
  PlanWorkoutsFiltersState,
  PlanWorkoutsState,
  TrainingPlansState,
} from '@/feature/training/programs/phases/types';

const noWorkouts: PlanWorkoutsState = { byId: {}, allIds: [] };

const moveToEnd = (ids: number[], id: number) => [...ids.filter((other) => other !== id), id];

export const planWorkoutsReducer = createReducer(noWorkouts, (on) => {
  on.addCase(planWorkoutsStoreList, (state, { payload: { planID, data, total } }) => {
    state.byId[planID] = { ...state.byId[planID], data, total };
    state.allIds = moveToEnd(state.allIds, planID);
  });
  on.addCase(planWorkoutsAppendList, (state, { payload: { planID, data, total } }) => {
    const held = state.byId[planID]?.data ?? [];
    state.byId[planID] = { ...state.byId[planID], data: [...held, ...data], total };
    state.allIds = moveToEnd(state.allIds, planID);
  });
  on.addCase(planWorkoutsStoreStatus, (state, { payload: { planID, status } }) => {
    state.byId[planID] = { ...(state.byId[planID] ?? { total: 0 }), status };
  });
  // Clear the workouts of the old filter at once, so that they aren't mistaken for results of the new one if the request fails.
  on.addCase(planWorkoutsFilterSet, ({ byId }, { payload: { planID } }) => {
    if (byId[planID]) byId[planID] = { ...byId[planID], data: undefined };
  });
  on.addCase(planWorkoutsReset, () => noWorkouts);
});

const noFilters: PlanWorkoutsFiltersState = {};

export const planWorkoutsFiltersReducer = createReducer(noFilters, (on) => {
  on.addCase(planWorkoutsFilterSet, (state, { payload: { planID, filter } }) => {
    state[planID] = { ...state[planID], ...filter };
  });
  on.addCase(planWorkoutsFilterReset, () => noFilters);
});

const noPlans: TrainingPlansState = {
  isLoading: false,
  bottomInProgress: false,
  selectedPlanType: PlanScheduleType.Schedule,
  showPushBackDialog: false,
};

export const trainingPlanReducer = createReducer(noPlans, (on) => {
  on.addCase(fetchTrainingPlanDataSuccess, (state, { payload }) => {
    const { data, userId } = payload;
    state[userId] = { ...state[userId], plans: data.plans, selectedPlanId: getSelectedPlanId(state, payload) };
    state.showPushBackDialog = false;
  });
  on.addCase(selectTrainingPlan, (state, { payload: { id, userId } }) => {
    const isSelectedPlanCurrent = id !== null && checkIfPlanIsCurrent(id, state[userId]?.plans ?? []);
    state[userId] = { ...state[userId], selectedPlanId: id, isSelectedPlanCurrent };
  });
  on.addCase(trainingPlanIsLoading, (state, { payload }) => {
    state.isLoading = payload;
  });
  on.addCase(trainingPlanBottomInProgress, (state, { payload }) => {
    state.bottomInProgress = payload.inProgress;
  });
  on.addCase(setPlanType, (state, { payload }) => {
    state.selectedPlanType = payload.planType;
  });
});
