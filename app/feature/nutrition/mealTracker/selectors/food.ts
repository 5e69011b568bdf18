import type { RootState } from '@/core/store/state';
import type { FoodListName } from '@/feature/nutrition/mealTracker/types';

export const getFoodList =
  (type: FoodListName) =>
  ({ mealTracker }: RootState) =>
    mealTracker.mealFood[type];
export const getFoodSearch = ({ mealTracker }: RootState) => mealTracker.mealFood.search;
export const getIsFoodSearchMode = ({ mealTracker }: RootState) => mealTracker.mealFood.isSearchMode;

/** A food with its servings, as soon as a list, a barcode or its details have brought it. */
export const getFoodListItem = ({ mealTracker }: RootState, foodId: number) =>
  mealTracker.mealFood.mealFoodListById[foodId];
/** The whole food with its nutrients. After a failure the entry has neither `isLoading` nor `data`. */
export const getFoodDetailsEntry = ({ mealTracker }: RootState, foodId: number) =>
  mealTracker.mealFood.mealFoodById[foodId];
export const getIsFavoriteFood = ({ mealTracker }: RootState, foodId: number) =>
  mealTracker.mealFood.favoriteFoodById[foodId] ?? false;

export const getBarcodeData = ({ mealTracker }: RootState) => mealTracker.mealFood.scannedBarcodeData;
export const getCustomFoodEntryLoading = ({ mealTracker }: RootState) => mealTracker.mealFood.customFoodEntryLoading;
export const getShowEditCustomFoodAlert = ({ customFoodAlert }: RootState) => customFoodAlert.showAlert;
