import type { DailyNutrition } from '@/common/nutrition/types';
import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';
import { dayKey } from '@/feature/nutrition/dailyNutrition/dayKey';

/**
 * Returns the owner of the day with this id, or `undefined` until that day is loaded. Without an id, returns the selected user.
 */
const getOwner = (state: RootState, id?: number): number | undefined =>
  id === undefined ? User.id(state) : state.dailyNutrition.owners[id];

/**
 * Returns the day with this date. The `id` is only used to find the day's owner: without an `id`, that is the selected user.
 * `undefined` until the day is loaded.
 */
export const getDailyNutrition =
  (date: string, id?: number) =>
  (state: RootState): DailyNutrition | undefined =>
    state.dailyNutrition.days[dayKey(getOwner(state, id) ?? 0, date)];

/** The day that contains this meal, for any user. */
export const getDayOfMeal =
  (mealGuid: string) =>
  ({ dailyNutrition }: RootState) =>
    Object.values(dailyNutrition.days).find(({ meals = [] }) => meals.some((meal) => meal.mealGuid === mealGuid));
export const getMealByGuid = (mealGuid: string) => (state: RootState) =>
  getDayOfMeal(mealGuid)(state)?.meals?.find((meal) => meal.mealGuid === mealGuid);

export const isDailyNutritionLoading = ({ dailyNutrition }: RootState) => dailyNutrition.isLoading;
