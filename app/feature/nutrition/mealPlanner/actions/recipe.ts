import { createAction } from '@/core/store/action';
import type { MealPlanSlot } from '@/feature/nutrition/mealPlanner/types/plan';

/** Opens a recipe. For a planned meal, also pass its `day` and `slot`, because the plan may contain the same recipe twice. */
export const openMealPlannerRecipe = createAction(
  'OPEN_MEAL_PLANNER_RECIPE',
  (id: number, day?: number, slot?: MealPlanSlot) => ({ payload: { id, day, slot } }),
);
/** Loads a recipe with the amounts for `multiplier` servings. */
export const fetchMealRecipe = createAction('FETCH_MEAL_RECIPE', (mealTemplateId: number, multiplier?: number) => ({
  payload: { mealTemplateId, multiplier },
}));
