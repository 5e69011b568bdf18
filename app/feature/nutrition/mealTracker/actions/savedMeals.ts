import type { EditedMeal, MealFoodEntry, MealMedia, MealTemplatePage, SavedMealEntry } from '@/common/nutrition/types';
import type { ErrorType } from '@/core/requests/errorType';
import type { Status } from '@/core/requests/fetchStatus';
import type { Edit } from '@/core/server/types';
import { createAction } from '@/core/store/action';
import type { UploadQueueItem } from '@/core/uploads/types';
import type { FavoriteMealName } from '@/feature/nutrition/mealTracker/types';

/* Actions for the client's favourite meals, and for all meal templates that were opened. */

// Actions for the epics

export const fetchSavedMeals = createAction('FETCH_SAVED_MEALS');
export const fetchSavedMealsMore = createAction('FETCH_SAVED_MEALS_MORE');
/** Dispatched after the client has added a favourite, to reload the list of favourites. */
export const savedMealAdded = createAction('SAVED_MEAL_ADDED');
export const openSavedMeals = createAction('OPEN_SAVED_MEALS');
/** Saves a logged meal as a favourite. `id` is the id of the day on which the meal was logged. */
export const saveToSavedMeals = createAction(
  'SAVE_TO_SAVED_MEALS',
  (data: { id: number; mealGuid: string; mealName: string }) => ({ payload: { data } }),
);
/** Changes all fields of a saved meal. */
export const setSavedMeal = createAction(
  'SET_SAVED_MEAL',
  (data: {
    mealTemplateId: number;
    mealName: string;
    description?: string;
    foods: MealFoodEntry[];
    imageUri?: string;
  }) => ({ payload: { data } }),
);
/** Loads a saved meal with its foods. With `triggerCollapser`, also expands the meal in the list to show them. */
export const fetchSavedMealEntry = createAction(
  'FETCH_SAVED_MEAL',
  (mealTemplateId: number, triggerCollapser = false) => ({ payload: { mealTemplateId, triggerCollapser } }),
);
export const deleteSavedMeal = createAction('DELETE_SAVED_MEAL', (mealTemplateId: number) => ({
  payload: { mealTemplateId },
}));

export const openSavedMealDescription = createAction('OPEN_SAVED_MEAL_DESCRIPTION', (id: number) => ({
  payload: { id },
}));
export const setSavedMealName = createAction('SET_SAVED_MEAL_NAME', (mealTemplateId: number, mealName: string) => ({
  payload: { mealTemplateId, mealName },
}));
export const setSavedMealDescription = createAction(
  'SET_SAVED_MEAL_DESCRIPTION',
  (mealTemplateId: number, description: string) => ({ payload: { mealTemplateId, description } }),
);
export const setSavedMealPhoto = createAction('SET_SAVED_MEAL_PHOTO', (mealTemplateId: number, imageUri: string) => ({
  payload: { mealTemplateId, imageUri },
}));
export const uploadSavedMealPhoto = createAction('UPLOAD_SAVED_MEAL_PHOTO', (photo: UploadQueueItem) => ({
  payload: { photo },
}));
export const retrySavedMealPhotoUpload = createAction('RETRY_SAVED_MEAL_PHOTO_UPLOAD');

/** `index` is the food's position in the meal, because some foods have no id. */
export const deleteSavedMealFood = createAction(
  'DELETE_SAVED_MEAL_FOOD',
  (mealTemplateId: number, foodId?: number, index?: number) => ({ payload: { mealTemplateId, foodId, index } }),
);
/** Saves the foods that were selected in the picker. `seen` are the foods that the meal had when the picker was opened. */
export const addSavedMealFood = createAction(
  'ADD_SAVED_MEAL_FOOD',
  (mealTemplateId: number, newFood: MealFoodEntry[], seen: MealFoodEntry[]) => ({
    payload: { mealTemplateId, newFood, seen },
  }),
);
/** `index` is the food's position in the meal, because a meal may contain the same food twice. */
export const openSavedMealFoodDetails = createAction(
  'OPEN_SAVED_MEAL_FOOD_DETAILS',
  (mealId: number, foodId: number, index?: number) => ({ payload: { mealId, foodId, index } }),
);
/** Saves the serving that the user has selected for a food of the meal. */
export const editSavedMealFood = createAction(
  'EDIT_SAVED_MEAL_FOOD',
  (mealTemplateId: number, foodId: number, index?: number) => ({ payload: { mealTemplateId, foodId, index } }),
);
/** Opens the dialog for the name of a new or existing favourite. */
export const showFavoriteMealNameModal = createAction<FavoriteMealName>('SHOW_FAVORITE_MEAL_NAME_MODAL');
/** Saves changes that were pending when the app was killed. */
export const saveSavedMeal = createAction<Edit<EditedMeal> & { mealTemplateId: number }>('SAVE_SAVED_MEAL');

// Actions that change the store

/** Clears the list, so that it is loaded again. */
export const savedMealsResetState = createAction('SAVED_MEALS_RESET_STATE');
export const savedMealsProgressStatus = createAction<Status>('SAVED_MEALS_PROGRESS_STATUS');
export const setSavedMeals = createAction<MealTemplatePage>('SET_SAVED_MEALS');
export const setSavedMealsMore = createAction<MealTemplatePage>('SET_SAVED_MEALS_MORE');
/** Stores whether the client has any favourites, independent of the search. */
export const savedMealsDataExists = createAction<boolean>('SAVED_MEALS_DATA_EXISTS');
export const setSavedMealsListItemData = createAction(
  'SET_SAVED_MEALS_LIST_ITEM_DATA',
  (id: number, data: { mealName?: string; caloriesSummary?: number }) => ({ payload: { id, data } }),
);
export const setSavedMealsItemMediaData = createAction(
  'SET_SAVED_MEALS_ITEM_MEDIA_DATA',
  (id: number, media: MealMedia) => ({ payload: { id, media } }),
);
export const deleteSavedMealEntry = createAction<number>('DELETE_SAVED_MEAL_ENTRY');
export const changeSavedMealName = createAction('CHANGE_SAVED_MEAL_NAME', (id: number, mealName: string) => ({
  payload: { id, mealName },
}));
export const changeSavedMealDescription = createAction(
  'CHANGE_SAVED_MEAL_DESCRIPTION',
  (id: number, description?: string) => ({ payload: { id, description } }),
);
/** Stores whether selected meals are being logged. */
export const savedMealsProgress = createAction<boolean>('SAVED_MEALS_PROGRESS');

export const setSavedMealEntry = createAction('SET_SAVED_MEAL_ENTRY', (id: number, entry: SavedMealEntry) => ({
  payload: { id, entry },
}));
export const setSavedMealEntryData = createAction(
  'SET_SAVED_MEAL_ENTRY_DATA',
  (id: number, fields: Partial<SavedMealEntry>) => ({ payload: { id, fields } }),
);
/** Stores a meal's foods, and the nutrients that are calculated from them. */
export const setSavedMealFoodAndSummary = createAction(
  'SET_SAVED_MEAL_FOOD_AND_SUMMARY',
  (id: number, fields: Pick<SavedMealEntry, 'foods'> & Partial<SavedMealEntry>) => ({ payload: { id, fields } }),
);
export const setSavedMealEntryMediaData = createAction(
  'SET_SAVED_MEAL_ENTRY_MEDIA_DATA',
  (id: number, media: MealMedia) => ({ payload: { id, media } }),
);
/** Removes all meal templates that were loaded with their foods, because the amounts may be for another number of servings. */
export const clearSavedMealEntries = createAction('CLEAR_SAVED_MEAL_ENTRIES');
export const savedMealEntryProgress = createAction('SAVED_MEAL_ENTRY_PROGRESS', (id: number, inProgress: boolean) => ({
  payload: { id, inProgress },
}));
export const savedMealEntryFailed = createAction('SAVED_MEAL_ENTRY_FAILED', (id: number, error: ErrorType) => ({
  payload: { id, error },
}));
export const savedMealCollapser = createAction('SAVED_MEAL_COLLAPSER', (id: number, open: boolean) => ({
  payload: { id, open },
}));

/** Selects or deselects a meal. */
export const setSavedSelectedMeals = createAction('SET_SAVED_SELECTED_MEALS', (id: number) => ({ payload: { id } }));
export const setSavedSelectedMealMultiplier = createAction(
  'SET_SAVED_SELECTED_MEAL_MULTIPLIER',
  (id: number, multiplier: number) => ({ payload: { id, multiplier } }),
);
export const clearSavedSelectedMeals = createAction('CLEAR_SAVED_SELECTED_MEALS');

/** `imageId` is the id of the item in the upload queue. */
export const addFailedSavedMealImage = createAction(
  'ADD_FAILED_SAVED_MEAL_IMAGE',
  (mealTemplateId: number, imageId: number) => ({ payload: { mealTemplateId, imageId } }),
);
export const removeFailedSavedMealImage = createAction<number>('REMOVE_FAILED_SAVED_MEAL_IMAGE');
export const clearFailedSavedMealImages = createAction('CLEAR_FAILED_SAVED_MEAL_IMAGES');
