import type { DailyNutrition } from '@/common/nutrition/types';
import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';
import { dayKey } from '@/feature/nutrition/dailyNutrition/dayKey';

/** Whose the day with this id is; without an id, the user in view. Nothing until the day has been loaded. */
const getOwner = (state: RootState, id?: number): number | undefined =>
  id === undefined ? User.id(state) : state.dailyNutrition.owners[id];

/** A day of the user in view, or of the one whose day has this id. Nothing until it has been loaded. */
export const getDailyNutrition =
  (date: string, id?: number) =>
  (state: RootState): DailyNutrition | undefined =>
    state.dailyNutrition.days[dayKey(getOwner(state, id) ?? 0, date)];

/** The day that holds this meal, whoever's it is. */
export const getDayOfMeal =
  (mealGuid: string) =>
  ({ dailyNutrition }: RootState) =>
    Object.values(dailyNutrition.days).find(({ meals = [] }) => meals.some((meal) => meal.mealGuid === mealGuid));
export const getMealByGuid = (mealGuid: string) => (state: RootState) =>
  getDayOfMeal(mealGuid)(state)?.meals?.find((meal) => meal.mealGuid === mealGuid);

export const isDailyNutritionLoading = ({ dailyNutrition }: RootState) => dailyNutrition.isLoading;
