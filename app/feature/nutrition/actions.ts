import { createAction } from '@/core/store/action';

/** Reads the client's nutrition goal anew, for the screens that measure meals by it. */
export const getNutritionGoal = createAction('GET_NUTRITION_GOAL');

/** Opens the graphs of what was eaten on these days. */
export const openNutritionGraphScreen = createAction(
  'OPEN_NUTRITION_GRAPH_SCREEN',
  (startDate: string, endDate: string) => ({ payload: { startDate, endDate } }),
);

/** Opens what was said about a day's meals. */
export const pushOpenNutritionComments = createAction(
  'PUSH_OPEN_NUTRITION_COMMENTS',
  (nutritionId: number, userId: number) => ({ payload: { nutritionId, userId } }),
);
