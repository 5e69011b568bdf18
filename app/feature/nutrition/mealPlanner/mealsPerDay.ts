import { mealPlanOptions } from '@/common/nutrition/mealPlanOptions';

/** How many meals go with the calories of a day: from the first number on, and below the second. */
const mealsPerDayByCaloriesRanges = [
  [3, 1400, 1900],
  [4, 1900, 2700],
  [5, 2700, 3400],
  [6, 3400, 4000],
] as const;

/** With how many calories that many meals can be chosen, both numbers included. */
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

/** The choice of calories that is nearest to a number; of two, the higher one. */
export const findClosestCaloriesValue = (calories?: number) => {
  if (!calories) return null;
  const values = Object.values(mealPlanOptions.caloriesPerDay).map(({ value }) => value);
  return values.reduce((best, value) => (Math.abs(best - calories) < Math.abs(value - calories) ? best : value));
};
