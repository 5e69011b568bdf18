import type { MealTemplatePage } from '@/common/nutrition/types';
import { createAction } from '@/core/store/action';

/** Keeps how a list begins, under what it was asked for with. */
export const keepMealList = createAction('KEEP_MEAL_LIST', (key: string, page: MealTemplatePage) => ({
  payload: { key, page },
}));
