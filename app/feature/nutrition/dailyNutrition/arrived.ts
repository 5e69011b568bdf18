import { sumCaloriesOfMealFoods } from '@/common/nutrition/foods';
import type {
  AddMealRequest,
  Food,
  FoodServing,
  LoggedMeal,
  MealFoodEntry,
  SavedMealListItem,
} from '@/common/nutrition/types';

/* What was added without an answer is recognised by what is known of it: its id only the lost answer knew. */

/** Of several meals that are alike each has a second of its own. The time is written with or without a day before it. */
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
 * Is that the recipe or favourite meal that was saved of these foods? Somebody's other one can have the same name, and then
 * ours was never taken.
 */
export const isSameTemplate = (mealName: string, foods?: readonly MealFoodEntry[], servings = 1) => {
  const calories = foods && sumCaloriesOfMealFoods(foods) / (servings || 1);
  return ({ mealName: name, caloriesSummary }: SavedMealListItem) =>
    name === mealName &&
    (calories === undefined || caloriesSummary === undefined || Math.abs(caloriesSummary - calories) < 1);
};
