import { createReducer } from '@reduxjs/toolkit';
import type { SlicePersistence } from '@/core/persistence/types';
import { fetchMealPlanDataSuccess } from '@/feature/mealPlanner/actions';
import type { MealPlansState } from '@/feature/mealPlanner/types';

export const persist: SlicePersistence<MealPlansState> = { whitelist: ['data'] };

export const mealPlanReducer = createReducer<MealPlansState>({ data: {} }, (on) => {
  on.addCase(fetchMealPlanDataSuccess, ({ data }, { payload }) => {
    const { mealPlanDays, ...plan } = payload.data;
    data[payload.userId] = plan;
  });
});
