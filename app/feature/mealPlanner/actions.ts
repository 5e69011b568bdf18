import { createAction } from '@/core/store/action';

/** Opens a recipe of the meal plan by its meal template. */
export const openMealPlannerRecipe = createAction('OPEN_MEAL_PLANNER_RECIPE', (id: number | string, day?: number) => ({
  payload: { id, day },
}));
