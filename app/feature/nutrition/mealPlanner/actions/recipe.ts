import { createAction } from '@/core/store/action';
import type { MealPlanSlot } from '@/feature/nutrition/mealPlanner/types/plan';

/** Opens a recipe by its meal template. Of a planned meal, its place in the plan comes with it: it may be there twice. */
export const openMealPlannerRecipe = createAction(
  'OPEN_MEAL_PLANNER_RECIPE',
  (id: number, day?: number, slot?: MealPlanSlot) => ({ payload: { id, day, slot } }),
);
/** Loads a recipe into the store of saved meals, with the amounts for so many servings. */
export const fetchMealRecipe = createAction('FETCH_MEAL_RECIPE', (mealTemplateId: number, multiplier?: number) => ({
  payload: { mealTemplateId, multiplier },
}));
