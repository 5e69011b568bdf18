import { useMemo, useState } from 'react';
import type { MealFoodEntry } from '@/common/nutrition/types';

export type RecipeMacros = { calories: number; protein: number; carbs: number; fat: number };

/**
 * Calculates a recipe for the number of servings that the user selects. The `ingredients` are given for `baseCount` servings,
 * and the calories and nutrients for one serving. Returns the calories and nutrients for `eaten` servings or, if that is
 * missing, for the selected servings.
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
