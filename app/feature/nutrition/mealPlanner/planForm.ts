import type { Dispatch } from 'redux';
import {
  getMixedExcludeByDietaryPreference,
  getOwnExclude,
  getTagsByDietaryPreference,
} from '@/common/nutrition/dietaryPreferences';
import { getUiOptimisedFilters } from '@/common/nutrition/mealPlanOptionLists';
import { type DietaryPreference, type Exclude, macroSplitPercentages } from '@/common/nutrition/mealPlanOptions';
import { strings } from '@/core/strings/strings';
import { createMealPlan } from '@/feature/nutrition/mealPlanner/actions/plan';
import {
  doMealsPerDayFitByCalories,
  findClosestCaloriesValue,
  getMealsPerDayByCalories,
  getMealsPerDayFromMealPlan,
} from '@/feature/nutrition/mealPlanner/mealsPerDay';
import {
  type MealPlanAnswer,
  type MealPlanRecord,
  MealPlanTypes,
  type PlanGoalValues,
} from '@/feature/nutrition/mealPlanner/types/plan';
import type { GoalRecord } from '@/feature/progress/goals/types';

export type PlanValues = PlanGoalValues & {
  dietaryPreference: DietaryPreference;
  /** Excluded foods, without those that the dietary preference already excludes. */
  exclude: Exclude[];
  numberOfSampleDays: number;
};

/** Returns only a generated plan. A PDF has no settings. */
const readPlan = (plan?: MealPlanRecord) => (plan?.mealPlanType === MealPlanTypes.planner ? plan : undefined);

export const getInitialGoalValues = (plan?: MealPlanRecord, suggestion?: number): PlanGoalValues => {
  const { caloriesTarget, mealsPerDay = 0, macroSplit = 'balanced' } = readPlan(plan) ?? {};
  if (caloriesTarget) {
    return {
      caloriesPerDay: caloriesTarget,
      mealsPerDay: getMealsPerDayFromMealPlan(mealsPerDay, caloriesTarget),
      macroSplit,
    };
  }
  const caloriesPerDay = findClosestCaloriesValue(suggestion);
  return { caloriesPerDay, mealsPerDay: caloriesPerDay && getMealsPerDayByCalories(caloriesPerDay), macroSplit };
};

export const getInitialValues = (plan?: MealPlanRecord, suggestion?: number): PlanValues => {
  const { dietaryPreference = 'noPreferences', excludes = [], sampleDays = 7 } = readPlan(plan) ?? {};
  return {
    ...getInitialGoalValues(plan, suggestion),
    dietaryPreference,
    exclude: getOwnExclude(excludes, [dietaryPreference]),
    numberOfSampleDays: sampleDays,
  };
};

/** Keeps the number of meals if it fits the new calories. */
export const changeCalories = (mealsPerDay: number | null, caloriesPerDay: number) => ({
  caloriesPerDay,
  mealsPerDay:
    mealsPerDay && doMealsPerDayFitByCalories(mealsPerDay, caloriesPerDay)
      ? mealsPerDay
      : getMealsPerDayByCalories(caloriesPerDay),
});

/** "Dairy, Soy" */
export const getExcludeText = (exclude: readonly Exclude[]) =>
  getUiOptimisedFilters()
    .exclude.filter(({ value }) => exclude.includes(value))
    .map(({ label }) => label)
    .join(', ') || strings.mealPlannerStrings.createMealPlan.unselectedValue;

export const createPlan = (userId: number, dispatch: Dispatch, values: PlanValues, seen?: MealPlanAnswer) => {
  const { caloriesPerDay, mealsPerDay, macroSplit, dietaryPreference, exclude, numberOfSampleDays } = values;
  if (!caloriesPerDay || !mealsPerDay) return;
  dispatch(
    createMealPlan(
      {
        caloriesTarget: caloriesPerDay,
        macroSplit,
        mealsPerDay,
        dietaryPreference,
        sampleDays: numberOfSampleDays,
        excludes: getMixedExcludeByDietaryPreference(exclude, [dietaryPreference]),
        tags: getTagsByDietaryPreference([dietaryPreference]),
        userId,
      },
      seen,
    ),
  );
};

/** Whether the plan will change the client's nutrition goal, or may change it because the goals aren't loaded. */
export const shouldShowOverwriteAlert = (
  { caloriesPerDay, macroSplit }: PlanGoalValues,
  goal: GoalRecord | undefined,
  isLoaded: boolean,
) => {
  if (!goal) return !isLoaded;
  // The plan may have a macro split that this version doesn't know, because a newer version of the app has created it.
  const split: { carbs: number; protein: number; fat: number } | undefined = macroSplitPercentages[macroSplit];
  const { caloricGoal, carbsPercent, proteinPercent, fatPercent } = goal;
  return (
    !split ||
    caloricGoal !== caloriesPerDay ||
    carbsPercent !== split.carbs ||
    proteinPercent !== split.protein ||
    fatPercent !== split.fat
  );
};
