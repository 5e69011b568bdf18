import { useMemo, useState } from 'react';
import type { MealFoodEntry } from '@/common/nutrition/types';

export type RecipeMacros = { calories: number; protein: number; carbs: number; fat: number };

/**
 * Calculates the amounts of a recipe for the number of servings that the user selects. The given `ingredients` are for
 * `baseCount` servings, but the given calories and nutrients are for one. The returned calories and nutrients are for `eaten`
 * servings, or for the selected number if `eaten` is missing.
 */
export const useCalculateFoodPerServing = (
  baseCount: number | undefined,
  ingredients: readonly MealFoodEntry[] | undefined,
  startCount: number | undefined,
  calories = 0,
  protein = 0,
  carbs = 0,
  fat = 0,
  eaten?: number,
) => {
  const [serving, onServingChange] = useState(startCount || baseCount || 0);
  const foods = useMemo(() => {
    const scale = (value: number) => (baseCount ? (value / baseCount) * serving : value);
    return (ingredients ?? []).map((food) => ({
      ...food,
      amount: scale(food.amount),
      convertedAmount: food.convertedAmount && scale(food.convertedAmount),
    }));
  }, [ingredients, serving, baseCount]);
  const count = eaten ?? serving;
  const macros: RecipeMacros = {
    calories: calories * count,
    protein: protein * count,
    carbs: carbs * count,
    fat: fat * count,
  };
  return { serving, foods, onServingChange, macros };
};
