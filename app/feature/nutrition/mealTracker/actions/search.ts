import { createAction } from '@/core/store/action';

/* What is searched for in each list of meals, as it is typed. The list follows. */

const withTerm = (searchTerm: string) => ({ payload: { searchTerm } });

export const searchDiscoverMeals = createAction('SEARCH_DISCOVER_MEALS', withTerm);
export const clearSearchDiscoverMeals = createAction('CLEAR_SEARCH_DISCOVER_MEALS');
export const savedMealsSearch = createAction('SAVED_MEALS_SEARCH', withTerm);
export const clearSavedMealsSearch = createAction('CLEAR_SAVED_MEALS_SEARCH');
export const searchClientRecipes = createAction('SEARCH_CLIENT_RECIPES', withTerm);
export const clearSearchClientRecipes = createAction('CLEAR_SEARCH_CLIENT_RECIPES');
