import { formatNumber } from '@/common/nutrition/formatNumber';
import {
  buildDailyNutritionGoal,
  isWithinNutritionDeviation,
  type NutrientGoalProgress,
} from '@/common/nutrition/goalProgress';
import {
  NUTRIENTS_CALORIES_NO,
  NUTRIENTS_CARBS_NO,
  NUTRIENTS_FAT_NO,
  NUTRIENTS_PROTEIN_NO,
  nutrientKinds,
  nutrientsInfoIds,
} from '@/common/nutrition/nutrients';
import type { DailyNutrition } from '@/common/nutrition/types';

const kindOf = (id: number) => nutrientKinds.find((kind) => kind.id === id);
const titleOf = (id: number) => {
  const kind = kindOf(id);
  return id === NUTRIENTS_CALORIES_NO ? kind?.name : `${kind?.name} (${kind?.unit})`;
};

/** The rows of a day's two nutrition tables: the four main nutrients, and all others that were eaten. */
export const convertDataForRendering = (day: DailyNutrition) => {
  const { goal, nutrients = [] } = day;
  const progress = buildDailyNutritionGoal(goal, day);
  const buildRow = (id: number, eaten?: number, target?: number, type?: NutrientGoalProgress['type']) => ({
    name: titleOf(id),
    eaten: String(formatNumber(eaten)),
    goal: target ? String(formatNumber(target)) : null,
    remaining: target && eaten !== undefined ? String(formatNumber(target - eaten)) : null,
    isWithinDeviation: isWithinNutritionDeviation(eaten ?? 0, target ?? 0, goal?.nutritionDeviation ?? 0),
    type: type ?? null,
  });
  return {
    caloriesAndMacros: [
      buildRow(NUTRIENTS_CALORIES_NO, day.calories, goal?.caloricGoal, progress.calories?.type),
      buildRow(NUTRIENTS_PROTEIN_NO, day.proteinGrams, goal?.proteinGrams, progress.protein?.type),
      buildRow(NUTRIENTS_CARBS_NO, day.carbsGrams, goal?.carbsGrams, progress.carbs?.type),
      buildRow(NUTRIENTS_FAT_NO, day.fatGrams, goal?.fatGrams, progress.fat?.type),
    ],
    otherNutrientsEaten: nutrients
      .filter(({ nutrNo, nutrVal }) => formatNumber(nutrVal) && !nutrientsInfoIds.includes(nutrNo) && kindOf(nutrNo))
      .map(({ nutrNo, nutrVal }) => ({
        name: titleOf(nutrNo),
        eaten: String(formatNumber(nutrVal, 2)),
        goal: '',
        remaining: '',
        isWithinDeviation: false,
        type: null,
      })),
  };
};
