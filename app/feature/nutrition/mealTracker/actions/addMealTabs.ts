import { createAction } from '@/core/store/action';
import type { RecentRecipeParams } from '@/feature/nutrition/mealTracker/types';
import type { RepeatOptionsRecord } from '@/feature/schedule/calendar/types';

/** Opens the screen to add a meal on these dates. */
export const openAddMealTabs = createAction(
  'OPEN_ADD_MEAL_TABS',
  (date: string[], repeatOptions?: RepeatOptionsRecord) => ({ payload: { date, repeatOptions } }),
);

/** Loads the client's meals of the last two weeks. */
export const getPastMeals = createAction('GET_PAST_MEALS_PHOTOS');

/** Opens a meal of a past day as a recipe. */
export const openRecentRecipe = createAction<RecentRecipeParams>('OPEN_RECENT_RECIPE');
/** Loads the past day by its id. */
export const fetchRecentsByNutritionId = createAction('FETCH_RECENTS_BY_NUTRITION_ID', (id: number) => ({
  payload: { id },
}));
