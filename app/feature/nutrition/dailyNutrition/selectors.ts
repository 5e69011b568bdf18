import type { DailyNutrition } from '@/common/nutrition/types';
import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';
import { dayKey } from '@/feature/nutrition/dailyNutrition/dayKey';

/**
 * Returns the key of the day with this date. The `id` is only used to find the day's owner: without an `id`, that is the selected
 * user.
 */
export const getDayKey = (state: RootState, date: string, id?: number) =>
  dayKey((id === undefined ? User.id(state) : state.dailyNutrition.owners[id]) ?? 0, date);

/** Returns the day with this date, or `undefined` until it is loaded. See `getDayKey` for the `id`. */
export const getDailyNutrition =
  (date: string, id?: number) =>
  (state: RootState): DailyNutrition | undefined =>
    state.dailyNutrition.days[getDayKey(state, date, id)];

/**
 * Returns the meals that the user has seen on this day. If the response to a new meal got lost, pressing the button again adds one
 * more only if the user has already seen the first one.
 */
export const getShownMeals = (userID: number, date: string, { dailyNutrition }: RootState) => {
  const key = dayKey(userID, date);
  return dailyNutrition.hidden[key] ? undefined : dailyNutrition.days[key]?.meals;
};

/** The day that contains this meal, for any user. */
export const getDayOfMeal =
  (mealGuid: string) =>
  ({ dailyNutrition }: RootState) =>
    Object.values(dailyNutrition.days).find(({ meals = [] }) => meals.some((meal) => meal.mealGuid === mealGuid));
export const getMealByGuid = (mealGuid: string) => (state: RootState) =>
  getDayOfMeal(mealGuid)(state)?.meals?.find((meal) => meal.mealGuid === mealGuid);
