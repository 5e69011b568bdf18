import { asPicked } from '@/common/nutrition/foods';
import type { MealFoodEntry, SampleServing } from '@/common/nutrition/types';
import { mergeEdit } from '@/core/server/mergeEdit';
import type { Edit } from '@/core/server/types';

/**
 * Identifies a food in a meal. The index is needed because some foods have no id, and a meal may contain the same food twice.
 */
type Which = { foodId?: number; index?: number };

export const findPlace = (foods: readonly MealFoodEntry[], { foodId, index }: Which) => {
  // Checks that the food is still at this index, because the meal may have changed on another phone.
  const isThere = index !== undefined && (foodId === undefined || foods[index]?.foodId === foodId);
  return isThere ? index : foods.findIndex((food) => foodId !== undefined && food.foodId === foodId);
};

/**
 * Changes the serving of a food, or removes the food if there is no `serving`. Returns `undefined` if the food isn't in the
 * meal.
 */
export const changeFood = (foods: readonly MealFoodEntry[], which: Which, serving?: SampleServing) => {
  const place = findPlace(foods, which);
  if (!foods[place]) return undefined;
  return foods.flatMap((food, index) => {
    if (index !== place) return food;
    if (!serving) return [];
    const { name: unit, amount, calories, proteins, carbs, fat } = serving;
    const { convertedAmount, convertedUnit, ...other } = food;
    return { ...other, unit, amount, calories, proteins, carbs, fat };
  });
};

/**
 * Merges the foods that were selected in the picker into the meal's current `foods`, which may have changed while the picker
 * was open.
 */
export const mergePickedFoods = ({ seen, edited }: Edit<MealFoodEntry[]>, foods: MealFoodEntry[]) =>
  mergeEdit({ foods: asPicked(seen) }, { foods: edited }, { foods: asPicked(foods) }, { foods: 'foodId' }).foods;
