import type { RootState } from '@/core/store/state';

const branch = ({ mealTracker }: RootState) => mealTracker.clientRecipes;

export const getClientRecipesMealsById = (state: RootState) => branch(state).mealsById;
export const getClientRecipesAllIds = (state: RootState) => branch(state).allIds;
export const getClientRecipesMealsTotal = (state: RootState) => branch(state).total;
export const getClientRecipesFilters = (state: RootState) => branch(state).filters;
export const getClientRecipesSearchTerm = (state: RootState) => branch(state).searchTerm;
export const getClientRecipesFetchStatus = (state: RootState) => branch(state).fetchStatus;
export const getClientRecipesInProgress = (state: RootState) => branch(state).inProgress;
export const getClientRecipesMeal = (state: RootState, id: number) => branch(state).mealsById[id];
export const getCustomRecipeNameError = (state: RootState) => branch(state).nameExistsError;
export const getClientRecipesSelectedMeals = (state: RootState) => branch(state).selectedMeals;
