import { createAction } from '@/core/store/action';
import type { MealPlanRecord } from '@/feature/mealPlanner/types';

/** Opens a recipe of the meal plan by its meal template. */
export const openMealPlannerRecipe = createAction('OPEN_MEAL_PLANNER_RECIPE', (id: number | string, day?: number) => ({
  payload: { id, day },
}));

/** Loads the signed-in user's meal plan with its days. */
export const fetchMealPlan = createAction('FETCH_MEAL_PLAN');
export const fetchMealPlanDataSuccess = createAction(
  'FETCH_MEAL_PLAN_DATA_SUCCESS',
  (data: MealPlanRecord, userId: number) => ({ payload: { data, userId } }),
);
