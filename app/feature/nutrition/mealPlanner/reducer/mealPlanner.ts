import { combineReducers } from '@reduxjs/toolkit';
import { noFilters } from '@/common/nutrition/noFilters';
import { Status } from '@/core/requests/fetchStatus';
import { createReducer } from '@/core/store/reducer';
import * as swap from '@/feature/nutrition/mealPlanner/actions/swap';
import type { SwapMealState } from '@/feature/nutrition/mealPlanner/types/swap';

const initial: SwapMealState = {
  mealToSwap: null,
  data: [],
  total: 0,
  search: '',
  filter: noFilters,
  progressStatus: Status.Success,
  swapInProgress: false,
  showOnlyMealsFitGoal: true,
  sendSwapNotifications: true,
};

const swapMealReducer = createReducer(initial, (on) => {
  on.addCase(swap.setSwapMeal, (state, { payload }) => {
    state.mealToSwap = payload.mealToSwap;
    state.swapInProgress = false;
  })
    .addCase(swap.clearSwapMeal, (state) => {
      state.mealToSwap = null;
      state.swapInProgress = false;
    })
    .addCase(swap.swapMealSearch, (state, { payload }) => {
      state.search = payload.searchTerm;
    })
    .addCase(swap.clearSwapMealSearch, (state) => {
      state.search = '';
    })
    .addCase(swap.swapMealFilter, (state, { payload }) => {
      state.filter = { ...state.filter, [payload.filterName]: payload.filterValue };
    })
    .addCase(swap.setSwapMealFilters, (state, { payload }) => {
      state.filter = payload.filters;
    })
    .addCase(swap.swapMealClearFilter, (state) => {
      state.filter = noFilters;
    })
    .addCase(swap.setSwapMealShowOnlyMealsFitGoal, (state, { payload }) => {
      state.showOnlyMealsFitGoal = payload.mealsFitGoal;
    })
    .addCase(swap.setSendSwapNotifications, (state, { payload }) => {
      state.sendSwapNotifications = payload.sendSwapNotifications;
    })
    .addCase(swap.swapMealData, (state, { payload }) => {
      state.data = payload.data;
      state.total = payload.total;
    })
    .addCase(swap.swapMealMoreData, (state, { payload }) => {
      state.data.push(...payload.data);
      state.total = payload.total;
    })
    .addCase(swap.swapMealProgressStatus, (state, { payload }) => {
      state.progressStatus = payload.progressStatus;
    })
    .addCase(swap.swapInProgress, (state, { payload }) => {
      state.swapInProgress = payload.inProgress;
    });
});

export const mealPlannerReducer = combineReducers({ swapMeal: swapMealReducer });
