import type { MealFoodEntry } from '@/common/nutrition/types';

/**
 * The place of a food among those of a meal, or -1. A meal can hold a food twice, and some foods have no id: then it is the
 * one with the same amount.
 */
export const findFood = (foods: readonly MealFoodEntry[], { foodId, name, unit, amount }: MealFoodEntry) => {
  const place = foods.findIndex(
    (food) => food.foodId === foodId && food.name === name && food.unit === unit && food.amount === amount,
  );
  return place < 0 && foodId !== undefined ? foods.findIndex((food) => food.foodId === foodId) : place;
};
