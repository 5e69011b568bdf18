import { mealPlanOptions } from '@/common/nutrition/mealPlanOptions';

/**
 * The recommended number of meals for a day's calories, as `[meals, from, below]`: 1900 calories are in the second row, not in
 * the first.
 */
const mealsPerDayByCaloriesRanges = [
  [3, 1400, 1900],
  [4, 1900, 2700],
  [5, 2700, 3400],
  [6, 3400, 4000],
] as const;

/** The calories for which a number of meals can be selected. Both limits are included. */
const mealsPerDayFitRanges: Record<number, [lowest: number, highest: number] | undefined> = {
  3: [1400, 3000],
  4: [1600, 3800],
  5: [1800, 3800],
  6: [2000, 4000],
};

export const getMealsPerDayByCalories = (calories: number) =>
  mealsPerDayByCaloriesRanges.find(([, from, below]) => from <= calories && calories < below)?.[0] ?? 6;

export const doMealsPerDayFitByCalories = (mealsPerDay: number, calories: number) => {
  const range = mealsPerDayFitRanges[mealsPerDay];
  return range !== undefined && range[0] <= calories && calories <= range[1];
};

export const getMealsPerDayFromMealPlan = (mealsPerDay: number, calories: number) =>
  doMealsPerDayFitByCalories(mealsPerDay, calories) ? mealsPerDay : getMealsPerDayByCalories(calories);

/** The menu option that is closest to this number. If two are equally close, the higher one. */
export const findClosestCaloriesValue = (calories?: number) => {
  if (!calories) return null;
  const values = Object.values(mealPlanOptions.caloriesPerDay).map(({ value }) => value);
  return values.reduce((best, value) => (Math.abs(best - calories) < Math.abs(value - calories) ? best : value));
};
