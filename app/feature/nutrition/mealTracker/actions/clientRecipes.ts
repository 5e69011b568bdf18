import type { MealFilters } from '@/common/nutrition/mealFilters';
import type { MealTemplatePage, SavedMealListItem } from '@/common/nutrition/types';
import type { Status } from '@/core/requests/fetchStatus';
import { createAction } from '@/core/store/action';
import type { UploadQueueItem } from '@/core/uploads/types';
import type { ClientRecipeData } from '@/feature/nutrition/mealTracker/types';

/* Actions for the client's own recipes. */

// Actions for the epics

export const fetchClientRecipesList = createAction('FETCH_CLIENT_RECIPES_LIST');
/** Dispatched after the client has added a recipe, to reload the list of recipes. */
export const clientRecipeAdded = createAction('CLIENT_RECIPE_ADDED');
export const fetchClientRecipesListMore = createAction('FETCH_CLIENT_RECIPES_LIST_MORE');
/** Saves a recipe. Without an id, creates a new one. */
export const submitClientRecipe = createAction<ClientRecipeData>('SUBMIT_CLIENT_RECIPE');
export const uploadClientRecipePhoto = createAction<UploadQueueItem>('UPLOAD_CLIENT_RECIPE_PHOTO');
export const deleteClientRecipe = createAction<{ mealTemplateId: number }>('DELETE_CLIENT_RECIPE');

export const openClientRecipes = createAction('OPEN_CLIENT_RECIPES', (openedFromRecipeTab: boolean) => ({
  payload: { openedFromRecipeTab },
}));
/** Opens the form for a recipe. Without an id, the form is for a new one. */
export const openClientRecipeForm = createAction('OPEN_CLIENT_RECIPE_FORM', (mealIdForEdit?: number) => ({
  payload: { mealIdForEdit },
}));

// Actions that change the store

export const setClientRecipes = createAction<MealTemplatePage>('SET_CLIENT_RECIPES');
export const setClientRecipesMore = createAction<MealTemplatePage>('SET_CLIENT_RECIPES_MORE');
export const setClientRecipesFetchStatus = createAction<Status>('SET_CLIENT_RECIPES_FETCH_STATUS');
/** Stores whether a recipe is being saved or selected recipes are being logged. */
export const setClientRecipesProgress = createAction<boolean>('SET_CLIENT_RECIPES_PROGRESS');
/** Stores whether the server has refused the name because the client already has a recipe with it. */
export const setClientRecipeNameError = createAction<boolean>('SET_CLIENT_RECIPE_NAME_ERROR');
export const editClientRecipe = createAction<Partial<SavedMealListItem> & { mealTemplateId: number }>(
  'EDIT_CLIENT_RECIPE',
);
export const removeClientRecipe = createAction<number>('REMOVE_CLIENT_RECIPE');
export const setClientRecipesFilters = createAction<MealFilters>('SET_CLIENT_RECIPES_FILTERS');

/** Selects or deselects a recipe. */
export const setClientRecipesSelectedMeals = createAction<number>('SET_CLIENT_RECIPES_SELECTED_MEALS');
export const setClientRecipesSelectedMealMultiplier = createAction<{ id: number; multiplier: number }>(
  'SET_CLIENT_RECIPES_SELECTED_MEAL_MULTIPLIER',
);
export const clearClientRecipesSelectedMeals = createAction('CLEAR_CLIENT_RECIPES_SELECTED_MEALS');
