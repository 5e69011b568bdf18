/*
 * Keeps the loading flag of the meal details; the payload of `setMealLoading` replaces the whole
 * state and isn't merged.
 */
import { createReducer } from '@/core/store/reducer';
import { setMealLoading } from '@/feature/nutrition/mealTracker/actions/meal';
import type { MealTrackerState } from '@/feature/nutrition/mealTracker/types';

export const mealDetailsReducer = createReducer<MealTrackerState['mealDetails']>({ isLoading: false }, (on) => {
  on.addCase(setMealLoading, (_, { payload }) => payload);
});
