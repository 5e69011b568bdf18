import type { RootState } from '@/core/store/state';
import type { FoodListName } from '@/feature/nutrition/mealTracker/types';

export const getFoodList =
  (type: FoodListName) =>
  ({ mealTracker }: RootState) =>
    mealTracker.mealFood[type];
export const getFoodSearch = ({ mealTracker }: RootState) => mealTracker.mealFood.search;
export const getIsFoodSearchMode = ({ mealTracker }: RootState) => mealTracker.mealFood.isSearchMode;

/** A food with its servings. `undefined` until it is loaded with a list, a barcode or its details. */
export const getFoodListItem = ({ mealTracker }: RootState, foodId: number) =>
  mealTracker.mealFood.mealFoodListById[foodId];
/** A food with its nutrients. After a failed load, `isLoading` is false and there is no `data`. */
export const getFoodDetailsEntry = ({ mealTracker }: RootState, foodId: number) =>
  mealTracker.mealFood.mealFoodById[foodId];
export const getIsFavoriteFood = ({ mealTracker }: RootState, foodId: number) =>
  mealTracker.mealFood.favoriteFoodById[foodId] ?? false;

export const getBarcodeData = ({ mealTracker }: RootState) => mealTracker.mealFood.scannedBarcodeData;
export const getCustomFoodEntryLoading = ({ mealTracker }: RootState) => mealTracker.mealFood.customFoodEntryLoading;
export const getShowEditCustomFoodAlert = ({ customFoodAlert }: RootState) => customFoodAlert.showAlert;
