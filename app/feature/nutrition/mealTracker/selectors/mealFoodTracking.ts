import { formatSelectedFoodsById } from '@/common/nutrition/foods';
import type { RootState } from '@/core/store/state';
import { FoodScreenType } from '@/feature/nutrition/mealTracker/types';

/* Selectors for the foods of the food picker, and for the foods, dates and type of the new meal. */

export const getMealTrackingDates = ({ mealTracker }: RootState) => mealTracker.mealFoodTracking.dates;
export const getMealTrackingMealType = ({ mealTracker }: RootState) => mealTracker.mealFoodTracking.mealType;
export const getMealTrackingShowCalendar = ({ mealTracker }: RootState) => mealTracker.mealFoodTracking.showCalendar;

export const getMealTrackedFoods = ({ mealTracker }: RootState) => mealTracker.mealFoodTracking.selectedFood;
export const getMealTrackedFoodIds = ({ mealTracker }: RootState) => mealTracker.mealFoodTracking.selectedFoodAllIds;
/** The foods of the new meal or recipe, in the format that saved meals have. */
export const getTrackedFoods = (state: RootState) =>
  formatSelectedFoodsById(getMealTrackedFoods(state), getMealTrackedFoodIds(state));
export const getMealFoodSelectedServing = (foodId: number) => (state: RootState) =>
  getMealTrackedFoods(state)[foodId]?.sampleServing;
export const getMealFoodSelectedAmount =
  (foodId: number) =>
  ({ mealTracker }: RootState) =>
    mealTracker.mealFoodTracking.foodServingAmountInput[foodId];

export const getSelectedFoods = ({ mealTracker }: RootState) => mealTracker.foodTracking.selectedFood;
export const getSelectedFoodAllIds = ({ mealTracker }: RootState) => mealTracker.foodTracking.selectedFoodAllIds;
export const getFoodSelectedServings = ({ mealTracker }: RootState) => mealTracker.foodTracking.foodSelectedServing;
export const getFoodSelectedServing = (foodId: number) => (state: RootState) => getFoodSelectedServings(state)[foodId];
export const getFoodServingAmountInput =
  (foodId: number) =>
  ({ mealTracker }: RootState) =>
    mealTracker.foodTracking.foodServingAmountInput[foodId];

/** The selected serving of a food. `undefined` before the first selection. */
export const getSelectedServing = (foodId: number, screenType: FoodScreenType = FoodScreenType.foodPicker) =>
  screenType === FoodScreenType.mealTracking ? getMealFoodSelectedServing(foodId) : getFoodSelectedServing(foodId);
/** The amount of the selected serving, as the user has typed it. */
export const getSelectedServingAmount = (foodId: number, screenType: FoodScreenType = FoodScreenType.foodPicker) =>
  screenType === FoodScreenType.mealTracking ? getMealFoodSelectedAmount(foodId) : getFoodServingAmountInput(foodId);
