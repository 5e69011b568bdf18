import type { DailyNutrition } from '@/common/nutrition/types';
import type { Status } from '@/core/requests/fetchStatus';
import { createAction } from '@/core/store/action';

/* Actions that change the store of past meals, and of the past day with the open meal. */

export const storePastMeals = createAction<{ nutrition: DailyNutrition[] }>('STORE_PAST_MEALS');
export const pastMealsFetchStatus = createAction('PAST_MEALS_FETCH_STATUS', (fetchStatus: Status) => ({
  payload: { fetchStatus },
}));

/** Selects or deselects a meal by its guid. */
export const setPastSelectedMeals = createAction('SET_PAST_SELECTED_MEALS', (id: string) => ({ payload: { id } }));
export const setPastSelectedMealMultiplier = createAction(
  'SET_PAST_SELECTED_MEAL_MULTIPLIER',
  (id: string, multiplier: number) => ({ payload: { id, multiplier } }),
);
export const clearPastSelectedMeals = createAction('CLEAR_PAST_SELECTED_MEALS');

export const setRecentRecipes = createAction('SET_RECENT_RECIPES', ({ nutrition }: { nutrition?: DailyNutrition }) => ({
  payload: { nutrition },
}));
export const setRecentRecipesFetchStatus = createAction(
  'SET_RECENT_RECIPES_FETCH_STATUS',
  (progressStatus: Status) => ({ payload: { progressStatus } }),
);
