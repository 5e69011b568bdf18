import type { Food, MealFoodType } from '@/common/nutrition/types';
import { createAction } from '@/core/store/action';
import type {
  BarcodeData,
  CustomFood,
  FoodListName,
  FoodPage,
  FoodScreenType,
} from '@/feature/nutrition/mealTracker/types';

/* Actions for foods: the lists of the food picker, details, barcodes, favourites and custom foods. */

// Actions for the epics

/** Loads the first page of a list. The list of search results follows the search term by itself. */
export const getFood = createAction('GET_FOOD', (type: MealFoodType) => ({ payload: { type } }));
export const getMoreFood = createAction('GET_MORE_FOOD', (type: MealFoodType) => ({ payload: { type } }));
/** Opens a food. `screenType` says where the selected serving is used: in the food picker or in the new meal. */
export const openFoodDetails = createAction('OPEN_FOOD_DETAILS', (foodId: number, screenType: FoodScreenType) => ({
  payload: { foodId, screenType },
}));
export const getFoodDetails = createAction('GET_FOOD_DETAILS', (foodId: number) => ({ payload: { foodId } }));
/** `isManual` is true if the barcode was typed and not scanned. */
export const getFoodDetailsByBarcode = createAction(
  'GET_FOOD_DETAILS_BY_BARCODE',
  (barcode: string, isManual: boolean) => ({ payload: { barcode, isManual } }),
);
/** `onReview` is called when the user has finished scanning and wants to see the selected foods. */
export const openScanFoodBarcode = createAction('OPEN_SCAN_FOOD_BARCODE', (onReview?: () => void) => ({
  payload: { onReview },
}));

export const addFavoriteFood = createAction('ADD_FAVORITE_FOOD', (id: number) => ({ payload: { id } }));
export const deleteFavoriteFood = createAction('DELETE_FAVORITE_FOOD', (id: number) => ({ payload: { id } }));
/** Loads whether the food is a favourite. */
export const fetchFavoriteFoodState = createAction('FETCH_FAVORITE_FOOD_STATE', (foodId: number) => ({
  payload: { foodId },
}));

export const openCustomFood = createAction('OPEN_CUSTOM_FOOD', (workflowType: 'add' | 'edit', id?: number) => ({
  payload: { workflowType, id },
}));
/** Adds a custom food, or changes the one with this id. */
export const submitCustomFood = createAction<CustomFood>('SUBMIT_CUSTOM_FOOD');
export const deleteCustomFood = createAction('DELETE_CUSTOM_FOOD', (id: number) => ({ payload: { id } }));

// Actions that change the store

/** Sets the search term. An empty text ends the search. */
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
/** Replaces a list of the food picker with its first page. */
export const setFoodList = createAction('SET_FOOD_LIST', (type: FoodListName, page: FoodPage) => ({
  payload: { type, page },
}));
export const setFoodListMore = createAction('SET_FOOD_LIST_MORE', (type: FoodListName, page: FoodPage) => ({
  payload: { type, page },
}));

/** Stores whether a food is loading, and its data. If the load failed, `isLoading` is false and there is no data. */
export const setFoodDetails = createAction(
  'SET_FOOD_DETAILS',
  (foodId: number, details: { isLoading: boolean; data?: Food }) => ({ payload: { foodId, details } }),
);
/** Marks a food as a favourite, or removes the mark, before the server has confirmed it. */
export const setFavoriteFood = createAction('SET_FAVORITE_FOOD', (foodId: number, isFavorite: boolean) => ({
  payload: { foodId, isFavorite },
}));
/** Stores whether the food is a favourite according to the server. */
export const setFavoriteFoodState = createAction('SET_FAVORITE_FOOD_STATE', (foodId: number, isFavorite: boolean) => ({
  payload: { foodId, isFavorite },
}));

export const setBarcodeInfo = createAction<BarcodeData>('SET_BARCODE_INFO');
export const clearBarcodeInfo = createAction('CLEAR_BARCODE_INFO');

/** Stores whether a custom food is being saved or deleted. */
export const setCustomFoodEntryLoading = createAction('SET_CUSTOM_FOOD_ENTRY_LOADING', (isLoading: boolean) => ({
  payload: { isLoading },
}));
/** Removes a deleted food from all lists. */
export const deleteCustomMealFoodEntry = createAction('DELETE_CUSTOM_MEAL_FOOD_ENTRY', (foodId: number) => ({
  payload: { foodId },
}));
/** Shows or hides the alert that explains the effects of a change to a custom food. */
export const setShowEditCustomFoodAlert = createAction<{ showAlert: boolean }>('EDIT_CUSTOM_FOOD_SET_SHOW_ALERT');
