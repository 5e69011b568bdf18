import { sumCaloriesOfMealFoods } from '@/common/nutrition/foods';
import type { MealFoodEntry, SavedMealListItem } from '@/common/nutrition/types';

/**
 * Is that the recipe or favourite meal that was saved of these foods? Somebody's other one can have the same name, and then
 * ours was never taken.
 */
export const isSameTemplate = (mealName: string, foods?: readonly MealFoodEntry[], servings = 1) => {
  const calories = foods && sumCaloriesOfMealFoods(foods) / (servings || 1);
  return ({ mealName: name, caloriesSummary }: SavedMealListItem) =>
    name === mealName &&
    (calories === undefined || caloriesSummary === undefined || Math.abs(caloriesSummary - calories) < 1);
};
