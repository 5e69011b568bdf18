import { createAction } from '@/core/store/action';
import type { RecentRecipeParams } from '@/feature/nutrition/mealTracker/types';
import type { RepeatOptionsRecord } from '@/feature/schedule/calendar/types';

/** Opens the ways to add a meal to these days. */
export const openAddMealTabs = createAction(
  'OPEN_ADD_MEAL_TABS',
  (date: string[], repeatOptions?: RepeatOptionsRecord) => ({ payload: { date, repeatOptions } }),
);

/** Loads what the client has logged in the last two weeks. */
export const getPastMeals = createAction('GET_PAST_MEALS_PHOTOS');

/** Opens a meal of a past day as a recipe. */
export const openRecentRecipe = createAction<RecentRecipeParams>('OPEN_RECENT_RECIPE');
/** Loads the day that it was logged on. */
export const fetchRecentsByNutritionId = createAction('FETCH_RECENTS_BY_NUTRITION_ID', (id: number) => ({
  payload: { id },
}));
