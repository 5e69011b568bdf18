import { createAction } from '@/core/store/action';
import type { RepeatOptionsRecord } from '@/feature/calendar/types';

/** Opens the ways to add a meal to these days. */
export const openAddMealTabs = createAction(
  'OPEN_ADD_MEAL_TABS',
  (date: string[], repeatOptions?: RepeatOptionsRecord) => ({ payload: { date, repeatOptions } }),
);

type NutritionToOpen = { date: string; id?: string; userID?: number; openVertical?: boolean };
/** Opens what was eaten on a day. */
export const openNutrition = createAction(
  'OPEN_NUTRITION',
  ({ date, id, userID, openVertical = false }: NutritionToOpen) => ({ payload: { date, id, userID, openVertical } }),
);
/** Opens a day on which nothing has been written down yet. */
export const openNutritionScreen = createAction(
  'OPEN_NUTRITION_SCREEN',
  ({ date, openVertical = false }: Pick<NutritionToOpen, 'date' | 'openVertical'>) => ({
    payload: { date, openVertical },
  }),
);
