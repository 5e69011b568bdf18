import { createReducer } from '@reduxjs/toolkit';
import { planWorkoutsAppendList, planWorkoutsStoreList, planWorkoutsStoreStatus } from '@/feature/planWorkouts/actions';
import type { PlanWorkoutsState } from '@/feature/planWorkouts/types';

const initialState: PlanWorkoutsState = { byId: {}, allIds: [] };

const moveToEnd = (ids: number[], id: number) => [...ids.filter((other) => other !== id), id];

export const planWorkoutsReducer = createReducer(initialState, (on) => {
  on.addCase(planWorkoutsStoreList, (state, { payload: { planID, data, total } }) => {
    state.byId[planID] = { ...state.byId[planID], data, total };
    state.allIds = moveToEnd(state.allIds, planID);
  });
  on.addCase(planWorkoutsAppendList, (state, { payload: { planID, data, total } }) => {
    const list = state.byId[planID];
    state.byId[planID] = { ...list, data: [...(list?.data ?? []), ...data], total };
    state.allIds = moveToEnd(state.allIds, planID);
  });
  on.addCase(planWorkoutsStoreStatus, (state, { payload: { planID, status } }) => {
    state.byId[planID] = { ...(state.byId[planID] ?? { total: 0 }), status };
  });
});
