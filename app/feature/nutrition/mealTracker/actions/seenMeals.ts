import type { MealTemplatePage } from '@/common/nutrition/types';
import { createAction } from '@/core/store/action';

/** Stores the first page of a list of meals, for use without a connection. `key` identifies the list and its filters. */
export const keepMealList = createAction('KEEP_MEAL_LIST', (key: string, page: MealTemplatePage) => ({
  payload: { key, page },
}));
