import type { Food, MealFoodType } from '@/common/nutrition/types';
import { createAction } from '@/core/store/action';
import type {
  BarcodeData,
  CustomFood,
  FoodListName,
  FoodPage,
  FoodScreenType,
} from '@/feature/nutrition/mealTracker/types';

/* Foods: what the picker lists, one food's details, barcodes, favourites and the client's own foods. */

// Work for the server

/** Loads the beginning of a list. That of the search follows the typed term. */
export const getFood = createAction('GET_FOOD', (type: MealFoodType) => ({ payload: { type } }));
export const getMoreFood = createAction('GET_MORE_FOOD', (type: MealFoodType) => ({ payload: { type } }));
/** Opens the food; its serving is chosen for the food picker or for the meal that is being put together. */
export const openFoodDetails = createAction('OPEN_FOOD_DETAILS', (foodId: number, screenType: FoodScreenType) => ({
  payload: { foodId, screenType },
}));
export const getFoodDetails = createAction('GET_FOOD_DETAILS', (foodId: number) => ({ payload: { foodId } }));
/** The barcode was typed, or scanned. */
export const getFoodDetailsByBarcode = createAction(
  'GET_FOOD_DETAILS_BY_BARCODE',
  (barcode: string, isManual: boolean) => ({ payload: { barcode, isManual } }),
);
/** `onReview` is called when the user has scanned enough, and wants to see what is picked. */
export const openScanFoodBarcode = createAction('OPEN_SCAN_FOOD_BARCODE', (onReview?: () => void) => ({
  payload: { onReview },
}));

export const addFavoriteFood = createAction('ADD_FAVORITE_FOOD', (id: number) => ({ payload: { id } }));
export const deleteFavoriteFood = createAction('DELETE_FAVORITE_FOOD', (id: number) => ({ payload: { id } }));
/** Asks whether the food is a favourite. */
export const fetchFavoriteFoodState = createAction('FETCH_FAVORITE_FOOD_STATE', (foodId: number) => ({
  payload: { foodId },
}));

export const openCustomFood = createAction('OPEN_CUSTOM_FOOD', (workflowType: 'add' | 'edit', id?: number) => ({
  payload: { workflowType, id },
}));
/** Adds a food of the client's own, or changes the one with this id. */
export const submitCustomFood = createAction<CustomFood>('SUBMIT_CUSTOM_FOOD');
export const deleteCustomFood = createAction('DELETE_CUSTOM_FOOD', (id: number) => ({ payload: { id } }));

// What changes the store

/** The term that is searched for. An empty one ends the search. */
export const setFoodSearch = createAction('SET_FOOD_SEARCH', (search: string) => ({ payload: { search } }));
export const setFoodListLoading = createAction('SET_FOOD_LIST_LOADING', (type: FoodListName, isLoading: boolean) => ({
  payload: { type, isLoading },
}));
export const setFoodListLoadingMore = createAction(
  'SET_FOOD_LIST_LOADING_MORE',
  (type: FoodListName, isLoadingMore: boolean) => ({ payload: { type, isLoadingMore } }),
);
export const setFoodListError = createAction('SET_FOOD_LIST_ERROR', (type: FoodListName, isError: boolean) => ({
  payload: { type, isError },
}));
/** Puts the first page in place of what the list held. */
export const setFoodList = createAction('SET_FOOD_LIST', (type: FoodListName, page: FoodPage) => ({
  payload: { type, page },
}));
export const setFoodListMore = createAction('SET_FOOD_LIST_MORE', (type: FoodListName, page: FoodPage) => ({
  payload: { type, page },
}));

/** Says that a food is being loaded, that it has come, or that it can't be had: then there is neither. */
export const setFoodDetails = createAction(
  'SET_FOOD_DETAILS',
  (foodId: number, details: { isLoading: boolean; data?: Food }) => ({ payload: { foodId, details } }),
);
/** The user has marked the food, or unmarked it. */
export const setFavoriteFood = createAction('SET_FAVORITE_FOOD', (foodId: number, isFavorite: boolean) => ({
  payload: { foodId, isFavorite },
}));
/** What the server knows of it. */
export const setFavoriteFoodState = createAction('SET_FAVORITE_FOOD_STATE', (foodId: number, isFavorite: boolean) => ({
  payload: { foodId, isFavorite },
}));

export const setBarcodeInfo = createAction<BarcodeData>('SET_BARCODE_INFO');
export const clearBarcodeInfo = createAction('CLEAR_BARCODE_INFO');

/** A food of the client's own is being saved or deleted. */
export const setCustomFoodEntryLoading = createAction('SET_CUSTOM_FOOD_ENTRY_LOADING', (isLoading: boolean) => ({
  payload: { isLoading },
}));
/** Takes a deleted food out of all lists. */
export const deleteCustomMealFoodEntry = createAction('DELETE_CUSTOM_MEAL_FOOD_ENTRY', (foodId: number) => ({
  payload: { foodId },
}));
/** Shall the user be told what a change of a food means? */
export const setShowEditCustomFoodAlert = createAction<{ showAlert: boolean }>('EDIT_CUSTOM_FOOD_SET_SHOW_ALERT');
