import { mealPlanOptions } from '@/common/nutrition/mealPlanOptions';
import {
  doMealsPerDayFitByCalories,
  findClosestCaloriesValue,
  getMealsPerDayByCalories,
  getMealsPerDayFromMealPlan,
} from '@/feature/nutrition/mealPlanner/mealsPerDay';
import {
  changeCalories,
  createPlan,
  getExcludeText,
  getInitialValues,
  shouldShowOverwriteAlert,
} from '@/feature/nutrition/mealPlanner/planForm';
import type { MealPlanRecord } from '@/feature/nutrition/mealPlanner/types/plan';
import type { GoalRecord } from '@/feature/progress/goals/types';

test("the number of meals depends on the day's calories", () => {
  const counts = [1399, 1400, 1899, 1900, 2699, 2700, 3399, 3400, 4000].map(getMealsPerDayByCalories);
  expect(counts).toEqual([6, 3, 3, 4, 4, 5, 5, 6, 6]);
  const fits = [
    [3, 3000],
    [3, 3001],
    [4, 1600],
    [5, 1799],
    [6, 4000],
    [7, 2500],
  ].map(([meals, calories]) => doMealsPerDayFitByCalories(meals, calories));
  expect(fits).toEqual([true, false, true, false, true, false]);
  expect([getMealsPerDayFromMealPlan(4, 1500), getMealsPerDayFromMealPlan(5, 2000)]).toEqual([3, 5]);
  // If two options are equally close, the higher one.
  expect([1650, 1649, 99, 0, undefined].map(findClosestCaloriesValue)).toEqual([1700, 1600, 1400, null, null]);
  expect([changeCalories(3, 2000).mealsPerDay, changeCalories(3, 3500).mealsPerDay]).toEqual([3, 6]);
});

const plan: MealPlanRecord = {
  id: 4,
  mealPlanType: 'planner',
  caloriesTarget: 1500,
  mealsPerDay: 4,
  macroSplit: 'lowCarb',
  dietaryPreference: 'vegetarian',
  excludes: ['meat', 'pork', 'fish', 'shellfish', 'soy'],
  sampleDays: 3,
};

test('starts the form with the settings of a generated plan, but not of a PDF', () => {
  expect(getInitialValues(plan, 2400)).toEqual({
    caloriesPerDay: 1500,
    mealsPerDay: 3,
    macroSplit: 'lowCarb',
    dietaryPreference: 'vegetarian',
    exclude: ['soy'],
    numberOfSampleDays: 3,
  });
  const fresh = { macroSplit: 'balanced', dietaryPreference: 'noPreferences', exclude: [], numberOfSampleDays: 7 };
  expect(getInitialValues({ id: 4, mealPlanType: 'file' }, 2430)).toEqual({
    ...fresh,
    caloriesPerDay: 2400,
    mealsPerDay: 4,
  });
  expect(getInitialValues()).toEqual({ ...fresh, caloriesPerDay: null, mealsPerDay: null });
});

test("sends the excluded foods that belong to a preference, but doesn't show them as selected", () => {
  const dispatch = jest.fn();
  createPlan(11, dispatch, getInitialValues());
  expect(dispatch).not.toHaveBeenCalled();
  createPlan(11, dispatch, { ...getInitialValues(plan), dietaryPreference: 'paleo' });
  const { excludes, tags, userId } = dispatch.mock.calls[0][0].payload.data;
  expect([excludes, tags, userId]).toEqual([['soy', 'dairy', 'gluten', 'peanuts'], ['paleo'], 11]);
  const { dairy, soy } = mealPlanOptions.exclude;
  expect([getExcludeText(['soy', 'dairy']), getExcludeText([])]).toEqual([`${dairy.label}, ${soy.label}`, 'None']);
});

test.each<[string, Partial<GoalRecord> | undefined, boolean]>([
  ['none', undefined, false],
  ['the same', {}, false],
  ['other calories', { caloricGoal: 2100 }, true],
  ['other macros', { carbsPercent: 20 }, true],
  ['no macros', { carbsPercent: undefined, proteinPercent: undefined, fatPercent: undefined }, true],
])('asks before a plan changes a nutrition goal with %s', (_case, changes, isReplaced) => {
  const same = {
    id: 1,
    type: 'nutritionGoal',
    caloricGoal: 2000,
    carbsPercent: 40,
    proteinPercent: 30,
    fatPercent: 30,
  };
  const values = { ...getInitialValues(), caloriesPerDay: 2000 };
  expect(shouldShowOverwriteAlert(values, changes && { ...same, ...changes }, true)).toBe(isReplaced);
  // A newer version of the app may have created the plan with an unknown split.
  expect(shouldShowOverwriteAlert({ ...values, macroSplit: 'keto' as 'balanced' }, same, true)).toBe(true);
  // The client may have a goal that isn't loaded.
  expect(shouldShowOverwriteAlert(values, undefined, false)).toBe(true);
});
