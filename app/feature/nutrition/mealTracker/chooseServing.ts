import type { SampleServing } from '@/common/nutrition/types';
import { setFoodSelectedServing, setFoodServingAmountInput } from '@/feature/nutrition/mealTracker/actions/foodPicker';
import {
  setMealFoodSelectedServing,
  setMealFoodServingAmountInput,
} from '@/feature/nutrition/mealTracker/actions/mealFoodTracking';
import { FoodScreenType } from '@/feature/nutrition/mealTracker/types';

/* Sets a food's serving in the food picker or in the new meal, depending on `screenType`. */

export const setFoodServing = (
  foodId: number,
  serving: SampleServing,
  screenType: FoodScreenType = FoodScreenType.foodPicker,
) =>
  screenType === FoodScreenType.mealTracking
    ? setMealFoodSelectedServing(foodId, serving)
    : setFoodSelectedServing(foodId, serving);

/** Stores the amount as the user has typed it. */
export const setFoodAmount = (
  foodId: number,
  amount: string,
  screenType: FoodScreenType = FoodScreenType.foodPicker,
) =>
  screenType === FoodScreenType.mealTracking
    ? setMealFoodServingAmountInput(foodId, amount)
    : setFoodServingAmountInput(foodId, amount);
