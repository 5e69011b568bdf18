import { macroSplitPercentages } from '@/common/nutrition/mealPlanOptions';
import type { RootState } from '@/core/store/state';
import { mealPlanByUserId } from '@/feature/nutrition/mealPlanner/selectors/plan';
import { changeCalories } from '@/feature/progress/goals/macros';
import { NutritionGoalDefaults } from '@/feature/progress/goals/reducer';
import { isConnectedToMealPlan } from '@/feature/progress/goals/selectors';

/** A generated plan holds the calories and macros of each goal. A new one begins with the plan's. */
export const getPlannedGoal = (state: RootState, userID: number) => {
  const plan = mealPlanByUserId(userID)(state);
  if (!isConnectedToMealPlan(state) || !plan?.caloriesTarget) return undefined;
  const { carbs, protein, fat } = macroSplitPercentages[plan.macroSplit ?? 'balanced'];
  const percents = { carbsPercent: carbs, proteinPercent: protein, fatPercent: fat };
  return changeCalories({ ...NutritionGoalDefaults.fullMacros, ...percents, caloricGoal: null }, plan.caloriesTarget);
};
