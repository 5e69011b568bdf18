import { nanoid } from '@reduxjs/toolkit';
import type { MealFoodEntry, SampleServing, SelectedFood } from '@/common/nutrition/types';
import { createAction } from '@/core/store/action';
import type { FoodTrackingState } from '@/feature/nutrition/mealTracker/types';

/* Actions for the selected foods and servings of the food picker. A food can have a serving without being selected. */

export const addSelectedFood = createAction('ADD_SELECTED_FOOD', (id: number, food: SelectedFood) => ({
  payload: { id, food },
}));
/** Deselects a food, but keeps its serving. */
export const removeSelectedFood = createAction('REMOVE_SELECTED_FOOD', (id: number) => ({ payload: { id } }));
/** Replaces the selected food `before` with the food `id`. */
export const replaceSelectedFood = createAction(
  'REPLACE_SELECTED_FOOD',
  (before: number, id: number, food: SelectedFood) => ({ payload: { before, id, food } }),
);
/** Deselects all foods, but keeps their servings. */
export const clearSelectedFood = createAction('CLEAR_SELECTED_FOOD');
export const clearSelectedFoodState = createAction('CLEAR_SELECTED_FOOD_STATE');
/**
 * Selects these foods when the picker opens, and deselects all others. A form passes its key as `opening`, to recognise its
 * selection after a restart of the app.
 */
export const setInitialSelectedFoods = createAction(
  'SET_INITIAL_SELECTED_FOODS',
  (foods: MealFoodEntry[], opening: string = nanoid()) => ({ payload: { foods, opening } }),
);
/** Restores an earlier selection. */
export const bringBackSelectedFoods = createAction<FoodTrackingState>('BRING_BACK_SELECTED_FOODS');

export const setFoodSelectedServing = createAction(
  'SET_FOOD_SELECTED_SERVING',
  (foodId: number, serving: SampleServing) => ({ payload: { foodId, serving } }),
);
/** Stores the amount as the user has typed it. */
export const setFoodServingAmountInput = createAction(
  'SET_FOOD_SERVING_AMOUNT_INPUT',
  (foodId: number, input: string) => ({ payload: { foodId, input } }),
);
/** Sets the serving (unit and amount) with which a food is shown before the user selects another one. */
export const setInitialFoodServing = createAction(
  'SET_INITIAL_FOOD_SERVING',
  (foodId: number, serving: SampleServing) => ({ payload: { foodId, serving } }),
);
