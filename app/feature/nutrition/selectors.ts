import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';
import { dayKey } from '@/feature/nutrition/dayKey';

const findDay = ({ dailyNutrition }: RootState, isIt: (day: RootState['dailyNutrition']['days'][string]) => boolean) =>
  Object.values(dailyNutrition.days).find(isIt);

/** The day with this id, or the day of the user in view. Nothing until it has been loaded. */
export const getDailyNutrition = (date: string, id?: number) => (state: RootState) =>
  id === undefined ? state.dailyNutrition.days[dayKey(User.id(state), date)] : findDay(state, (day) => day.id === id);

/** The day that holds this meal, whoever's it is. */
export const getDayOfMeal = (mealGuid: string) => (state: RootState) =>
  findDay(state, ({ meals = [] }) => meals.some((meal) => meal.mealGuid === mealGuid));
export const getMealByGuid = (mealGuid: string) => (state: RootState) =>
  getDayOfMeal(mealGuid)(state)?.meals?.find((meal) => meal.mealGuid === mealGuid);

export const isDailyNutritionLoading = ({ dailyNutrition }: RootState) => dailyNutrition.isLoading;
