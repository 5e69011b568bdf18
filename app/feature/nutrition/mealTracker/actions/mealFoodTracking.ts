import { nanoid } from '@reduxjs/toolkit';
import type { MealFoodEntry, MealName, SampleServing, SelectedFood } from '@/common/nutrition/types';
import { createAction } from '@/core/store/action';
import type { RepeatOptionsRecord } from '@/feature/schedule/calendar/types';

/* Actions for the new meal or recipe: its foods, dates and meal type. */

export const addMealTrackedFood = createAction('ADD_MEAL_TRACKED_FOOD', (id: number, food: SelectedFood) => ({
  payload: { id, food },
}));
/** Replaces all foods with the selected ones. */
export const addMultipleMealTrackedFoods = createAction(
  'ADD_MULTIPLE_MEAL_TRACKED_FOODS',
  (foods: Record<number, SelectedFood>, allIds: number[]) => ({ payload: { foods, allIds } }),
);
/** Replaces all foods with those of an existing meal or recipe. */
export const setInitialMealTrackingSelected = createAction(
  'SET_INITIAL_MEAL_TRACKING_SELECTED',
  (foods: MealFoodEntry[]) => ({ payload: { foods, opening: nanoid() } }),
);
export const removeMealTrackedFood = createAction('REMOVE_MEAL_TRACKED_FOOD', (id: number) => ({ payload: { id } }));
/** Removes all foods from the new meal, but keeps its dates and its type. */
export const clearMealFoodTrackedState = createAction('CLEAR_MEAL_FOOD_TRACKED_STATE', () => ({
  payload: { opening: nanoid() },
}));

/** Stores the amount as the user has typed it. */
export const setMealFoodServingAmountInput = createAction(
  'SET_MEAL_FOOD_SERVING_AMOUNT_INPUT',
  (foodId: number, input: string) => ({ payload: { foodId, input } }),
);
export const setMealFoodSelectedServing = createAction(
  'SET_MEAL_FOOD_SELECTED_SERVING',
  (foodId: number, serving: SampleServing) => ({ payload: { foodId, serving } }),
);

export const setMealTrackingDates = createAction('SET_MEAL_TRACKING_DATES', (dates: string[]) => ({
  payload: { dates },
}));
export const setMealTrackingMealType = createAction('SET_MEAL_TRACKING_MEAL_TYPE', (mealType: MealName) => ({
  payload: { mealType },
}));
export const setMealTrackingRepeatOptions = createAction(
  'SET_MEAL_TRACKING_REPEAT_OPTIONS',
  (repeatOptions: RepeatOptionsRecord) => ({ payload: { repeatOptions } }),
);
export const clearMealTrackingRepeatOptions = createAction('CLEAR_MEAL_TRACKING_REPEAT_OPTIONS');
/** Shows or hides the calendar on the screen to add a meal. */
export const setShowCalendar = createAction('SET_SHOW_CALENDAR', (isVisible: boolean) => ({ payload: { isVisible } }));
