import { nanoid } from '@reduxjs/toolkit';
import type { MealFoodEntry, SampleServing, SelectedFood } from '@/common/nutrition/types';
import { createAction } from '@/core/store/action';
import type { FoodTrackingState } from '@/feature/nutrition/mealTracker/types';

/* The foods that are picked in the food picker, and the servings chosen there. A food can have one without being picked. */

export const addSelectedFood = createAction('ADD_SELECTED_FOOD', (id: number, food: SelectedFood) => ({
  payload: { id, food },
}));
/** Its serving stays. */
export const removeSelectedFood = createAction('REMOVE_SELECTED_FOOD', (id: number) => ({ payload: { id } }));
/** Puts a food, in the serving that comes with it, in the place of another one. */
export const replaceSelectedFood = createAction(
  'REPLACE_SELECTED_FOOD',
  (before: number, id: number, food: SelectedFood) => ({ payload: { before, id, food } }),
);
/** All servings stay. */
export const clearSelectedFood = createAction('CLEAR_SELECTED_FOOD');
export const clearSelectedFoodState = createAction('CLEAR_SELECTED_FOOD_STATE');
/** Begins with exactly these foods. */
export const setInitialSelectedFoods = createAction('SET_INITIAL_SELECTED_FOODS', (foods: MealFoodEntry[]) => ({
  payload: { foods, opening: nanoid() },
}));
/** Goes on with what was picked before others were. */
export const bringBackSelectedFoods = createAction<FoodTrackingState>('BRING_BACK_SELECTED_FOODS');

export const setFoodSelectedServing = createAction(
  'SET_FOOD_SELECTED_SERVING',
  (foodId: number, serving: SampleServing) => ({ payload: { foodId, serving } }),
);
/** The amount as it is typed. */
export const setFoodServingAmountInput = createAction(
  'SET_FOOD_SERVING_AMOUNT_INPUT',
  (foodId: number, input: string) => ({ payload: { foodId, input } }),
);
/** Begins with this serving and its amount. */
export const setInitialFoodServing = createAction(
  'SET_INITIAL_FOOD_SERVING',
  (foodId: number, serving: SampleServing) => ({ payload: { foodId, serving } }),
);
