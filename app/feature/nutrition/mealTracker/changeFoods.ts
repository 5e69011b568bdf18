import { asPicked } from '@/common/nutrition/foods';
import type { MealFoodEntry, SampleServing } from '@/common/nutrition/types';
import { layOver } from '@/core/server/layOver';
import type { Edit } from '@/core/server/types';

/** Some foods have no id, and a meal can hold one twice: then only the place tells which one is meant. */
type Which = { foodId?: number; index?: number };

export const findPlace = (foods: readonly MealFoodEntry[], { foodId, index }: Which) => {
  // Another phone may have changed the foods since they were seen.
  const isThere = index !== undefined && (foodId === undefined || foods[index]?.foodId === foodId);
  return isThere ? index : foods.findIndex((food) => foodId !== undefined && food.foodId === foodId);
};

/** Gives one of the foods another serving, or takes it out without one. Nothing where it isn't there. */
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

/** Foods as the picker gives them, together with what has changed in their meal since it was opened. */
export const layPicked = ({ seen, edited }: Edit<MealFoodEntry[]>, foods: MealFoodEntry[]) =>
  layOver({ foods: asPicked(seen) }, { foods: edited }, { foods: asPicked(foods) }, { foods: 'foodId' }).foods;
