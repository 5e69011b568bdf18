import { APITimeFormat } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { compareTimes } from '@/common/dates/timeHelpers';
import { calculateFoodsSummaryAndMacroSplit } from '@/common/nutrition/foods';
import { type DailyNutrition, type LoggedMeal, MealNames } from '@/common/nutrition/types';
import type { MealSectionData } from '@/feature/nutrition/mealTracker/components/meal/MealSection';

const foodsOf = (meals: readonly LoggedMeal[]) => meals.flatMap(({ foods = [] }) => foods);

/**
 * The time of day at which the meal was eaten. Ignores the date, because a meal that was added on a later day has the date of
 * that later day.
 */
const timeOf = ({ mealTime }: LoggedMeal) => (mealTime ? dayjs(mealTime).format(APITimeFormat) : '');

/** Groups the day's meals by type, each group with its sums. */
export const buildMealSections = (meals: readonly LoggedMeal[] = []): MealSectionData[] =>
  Object.values(MealNames).map((mealName) => {
    const own = meals
      .filter(({ name }) => name === mealName)
      .sort((one, other) => compareTimes(timeOf(one), timeOf(other)));
    const { caloriesSummary, proteinSummary, carbsSummary, fatSummary } = calculateFoodsSummaryAndMacroSplit(
      foodsOf(own),
    );
    return {
      ...{ mealName, caloriesSummary, proteinSummary, carbsSummary, fatSummary },
      mealIds: own.map(({ mealGuid }) => mealGuid),
    };
  });

/** Replaces the day's sums with the sums of its current meals, because the server's sums arrive later. */
export const withOwnTotals = (day: DailyNutrition): DailyNutrition => {
  const sums = calculateFoodsSummaryAndMacroSplit(foodsOf(day.meals ?? []));
  return {
    ...day,
    calories: sums.caloriesSummary,
    proteinGrams: sums.proteinSummary,
    carbsGrams: sums.carbsSummary,
    fatGrams: sums.fatSummary,
    proteinPercent: sums.proteinPercent / 100,
    carbsPercent: sums.carbsPercent / 100,
    fatPercent: sums.fatPercent / 100,
  };
};
