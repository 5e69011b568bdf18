import { sumCaloriesOfMealFoods } from '@/common/nutrition/foods';
import type {
  AddMealRequest,
  Food,
  FoodServing,
  LoggedMeal,
  MealFoodEntry,
  SavedMealListItem,
} from '@/common/nutrition/types';

/* Finds a record that was added by a request without a response. Its id is unknown, so compares its content. */

/**
 * Whether the meal was logged at this time of day, to the second: two equal meals differ only in their seconds. Ignores the
 * date, because the server doesn't always send it.
 */
export const isAt = ({ mealTime }: LoggedMeal, time: string) => !!mealTime?.includes(time.split(' ').at(-1) ?? time);

export const isSameMeal = (meal: AddMealRequest) => (one: LoggedMeal) =>
  one.name === meal.name &&
  isAt(one, meal.mealTime) &&
  (one.description ?? '') === (meal.description ?? '') &&
  (one.foods ?? []).length === meal.foods.length &&
  Math.abs(sumCaloriesOfMealFoods(one.foods ?? []) - sumCaloriesOfMealFoods(meal.foods)) < 1;

export const isSameFood =
  ({ name, serving: [serving] }: { name: string; serving: FoodServing[] }) =>
  (food: Food) =>
    food.name === name &&
    food.serving.some(
      (known) =>
        known.name === serving?.name &&
        known.amount === serving.amount &&
        serving.nutrients.every(({ nutrNo, nutrVal }) =>
          known.nutrients.some((nutrient) => nutrient.nutrNo === nutrNo && nutrient.nutrVal === nutrVal),
        ),
    );

/**
 * Returns a function that checks whether a recipe or favourite was saved from these foods. It compares the name and also the
 * calories, because another recipe may have the same name.
 */
export const isSameTemplate = (mealName: string, foods?: readonly MealFoodEntry[], servings = 1) => {
  const calories = foods && sumCaloriesOfMealFoods(foods) / (servings || 1);
  return ({ mealName: name, caloriesSummary }: SavedMealListItem) =>
    name === mealName &&
    (calories === undefined || caloriesSummary === undefined || Math.abs(caloriesSummary - calories) < 1);
};
