import type { LoggedMeal, MealFoodEntry, MealName } from '@/common/nutrition/types';
import type { Edit } from '@/core/server/types';
import { createAction } from '@/core/store/action';
import type { AddMeal, MealData } from '@/feature/nutrition/mealTracker/types';

/* Actions for one meal: a new one, or a logged one. For a logged meal, `id` is the id of its day. */

type OfMeal<More = unknown> = { id: number; mealGuid: string; date: string } & More;

/** Opens the form for a meal with a photo. */
export const openMealDetails = createAction<MealData>('OPEN_MEAL_DETAILS');
/** Opens the form for a meal with foods. */
export const openMealFullDetails = createAction<MealData>('OPEN_MEAL_FULL_DETAILS');
/** Logs the meal on each of the dates, or today if there are none. */
export const addMeal = createAction<AddMeal>('ADD_MEAL');

export const changeMealType = createAction<OfMeal<{ name: MealName }>>('CHANGE_DISH_MEAL_TYPE');
export const changeMealTime = createAction(
  'CHANGE_MEAL_TIME',
  (mealTime: string, id: number, mealGuid: string, date: string) => ({ payload: { mealTime, id, mealGuid, date } }),
);
export const retakePhoto = createAction<{ photo: string; editedMealData: { id: number; mealGuid: string } }>(
  'RETAKE_PHOTO',
);

/** `id` is the meal's guid. */
export const openMealDescription = createAction('OPEN_MEAL_DESCRIPTION', (id: string, date: string) => ({
  payload: { id, date },
}));
export const editDescription = createAction<OfMeal<{ description: string }>>('EDIT_DESCRIPTION');

/** Saves the foods that were selected in the picker. `seen` are the foods that the meal had when the picker was opened. */
export const addFood = createAction<OfMeal<{ newFoods: MealFoodEntry[]; seen: MealFoodEntry[] }>>('ADD_FOOD');
/** Some foods have no `foodId`. `index` is the food's position in the meal. */
export const deleteFoodItem = createAction<OfMeal<{ foodId?: number; index?: number }>>('DELETE_FOOD_ITEM');
/** `index` is the food's position in the meal, because a meal may contain the same food twice. */
export const openMealFoodDetails = createAction(
  'OPEN_MEAL_FOOD_DETAILS',
  (nutritionId: number, mealGuid: string, foodId: number, date: string, index?: number) => ({
    payload: { nutritionId, mealGuid, foodId, date, index },
  }),
);
/** Saves the serving that the user has selected for a food of the meal. */
export const editMealFood = createAction(
  'EDIT_MEAL_FOOD',
  (id: number, mealGuid: string, foodId: number, date: string, index?: number) => ({
    payload: { id, mealGuid, foodId, date, index },
  }),
);
/** Saves changes that were pending when the app was killed. */
export const saveMeal = createAction<Edit<LoggedMeal> & { id: number; date: string }>('SAVE_MEAL');
