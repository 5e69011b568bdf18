import type { MealFilters } from '@/common/nutrition/mealFilters';
import type { MealTemplatePage } from '@/common/nutrition/types';
import type { Status } from '@/core/requests/fetchStatus';
import { createAction } from '@/core/store/action';
import type { DiscoverRecipeParams, TabOrigin } from '@/feature/nutrition/mealTracker/types';

/* Actions for the recipes of the business and of the library that all businesses share. */

// Actions for the epics

export const fetchDiscoverMeals = createAction('FETCH_DISCOVER_MEALS');
export const fetchDiscoverMealsMore = createAction('FETCH_DISCOVER_MEALS_MORE');
/** Opens a recipe from any tab. */
export const openDiscoverRecipe = createAction<DiscoverRecipeParams>('OPEN_DISCOVER_RECIPE');

/** Loads whether the meal is one of the client's favourites. */
export const fetchDiscoverFavoriteMeal = createAction('FETCH_DISCOVER_FAVORITE_MEAL', (id: number) => ({
  payload: { id },
}));
export const addDiscoverToFavoriteMeal = createAction(
  'ADD_DISCOVER_FAVORITE_MEAL',
  (id: number, origin: TabOrigin) => ({ payload: { id, origin } }),
);
export const deleteDiscoverFromFavoriteMeal = createAction('DELETE_DISCOVER_FAVORITE_MEAL', (id: number) => ({
  payload: { id },
}));

// Actions that change the store

export const setDiscoverMeals = createAction('SET_DISCOVER_MEALS', (mealTemplatesList: MealTemplatePage) => ({
  payload: { mealTemplatesList },
}));
export const setDiscoverMealsMore = createAction('SET_DISCOVER_MEALS_MORE', (mealTemplatesList: MealTemplatePage) => ({
  payload: { mealTemplatesList },
}));
export const setDiscoverMealsFetchStatus = createAction(
  'SET_DISCOVER_MEALS_FETCH_STATUS',
  (progressStatus: Status) => ({ payload: { progressStatus } }),
);
/** Stores whether selected meals are being logged. */
export const setDiscoverMealsProgress = createAction('SET_DISCOVER_MEALS_PROGRESS', (inProgress: boolean) => ({
  payload: { inProgress },
}));
export const setDiscoverFilters = createAction('SET_DISCOVER_FILTERS', (filters: MealFilters) => ({
  payload: { filters },
}));
export const setDiscoverSearchTerm = createAction('SET_DISCOVER_SEARCH_TERM', (searchTerm: string) => ({
  payload: { searchTerm },
}));
export const setToFavoriteMealState = createAction(
  'SET_DISCOVER_RECIPE_TO_FAVORITE',
  (id: number, isFavorite: boolean) => ({ payload: { id, isFavorite } }),
);

/** Selects or deselects a recipe. */
export const setDiscoverSelectedMeals = createAction('SET_DISCOVER_SELECTED_MEALS', (id: number) => ({
  payload: { id },
}));
export const setDiscoverSelectedMealMultiplier = createAction(
  'SET_DISCOVER_SELECTED_MEAL_MULTIPLIER',
  (id: number, multiplier: number) => ({ payload: { id, multiplier } }),
);
export const clearDiscoverSelectedMeals = createAction('CLEAR_DISCOVER_SELECTED_MEALS');
