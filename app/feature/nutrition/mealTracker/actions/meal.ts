import type { LoggedMeal, MealFoodEntry, MealName } from '@/common/nutrition/types';
import type { Edit } from '@/core/server/types';
import { createAction } from '@/core/store/action';
import type { AddMeal, MealData } from '@/feature/nutrition/mealTracker/types';

/* One meal: a new one, and the changes of one that is logged. There, `id` is that of the day. */

type OfMeal<More = unknown> = { id: number; mealGuid: string; date: string } & More;

/** Opens a new meal that is logged by its photo. */
export const openMealDetails = createAction<MealData>('OPEN_MEAL_DETAILS');
/** Opens a new meal that is put together from foods. */
export const openMealFullDetails = createAction<MealData>('OPEN_MEAL_FULL_DETAILS');
/** Logs the meal on each of the dates; on today without any. */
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

/** `newFoods` is all that the picker has in the place of the foods that it was opened with. */
export const addFood = createAction<OfMeal<{ newFoods: MealFoodEntry[]; seen: MealFoodEntry[] }>>('ADD_FOOD');
/** Without a `foodId` nobody can tell which food is meant. `index` names one of the meal's foods by its place. */
export const deleteFoodItem = createAction<OfMeal<{ foodId?: number; index?: number }>>('DELETE_FOOD_ITEM');
/** A meal can hold a food twice: `index` is the place of the one that is meant. */
export const openMealFoodDetails = createAction(
  'OPEN_MEAL_FOOD_DETAILS',
  (nutritionId: number, mealGuid: string, foodId: number, date: string, index?: number) => ({
    payload: { nutritionId, mealGuid, foodId, date, index },
  }),
);
/** Gives the food the serving that was chosen in the food picker. */
export const editMealFood = createAction(
  'EDIT_MEAL_FOOD',
  (id: number, mealGuid: string, foodId: number, date: string, index?: number) => ({
    payload: { id, mealGuid, foodId, date, index },
  }),
);
/** Saves what was changed of a meal before the app was ended. */
export const saveMeal = createAction<Edit<LoggedMeal> & { id: number; date: string }>('SAVE_MEAL');
