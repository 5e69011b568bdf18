import { createAction } from '@/core/store/action';

/* Actions for the search term of each list of meals. The list is loaded again when the term changes. */

const withTerm = (searchTerm: string) => ({ payload: { searchTerm } });

export const searchDiscoverMeals = createAction('SEARCH_DISCOVER_MEALS', withTerm);
export const clearSearchDiscoverMeals = createAction('CLEAR_SEARCH_DISCOVER_MEALS');
export const savedMealsSearch = createAction('SAVED_MEALS_SEARCH', withTerm);
export const clearSavedMealsSearch = createAction('CLEAR_SAVED_MEALS_SEARCH');
export const searchClientRecipes = createAction('SEARCH_CLIENT_RECIPES', withTerm);
export const clearSearchClientRecipes = createAction('CLEAR_SEARCH_CLIENT_RECIPES');
