/*
 * Builds the choices that the meal plan form and the recipe filters offer, from the shared option
 * tables and the translated strings. Most lists are the tables' values as they are, while number
 * ranges and macro splits get their labels here. Tags that belong to a dietary preference, such as
 * paleo, are left out, because they follow from the preference and can't be chosen separately.
 */
import { isOwnTag } from '@/common/nutrition/dietaryPreferences';
import { type MacroSplit, macroSplitPercentages, mealPlanOptions } from '@/common/nutrition/mealPlanOptions';
import { mealTimeframesSelectData } from '@/common/nutrition/mealTimeframes';
import { strings } from '@/core/strings/strings';

/** An option of a form field. `labelExtended` is a longer label for places with more room. */
export type MealPlanOption<Value> = { value: Value; label: string; labelExtended?: string };

/**
 * Includes both ends: 3 to 6 gives 6 - 3 + 1 = 4 options.
 */
const listNumbers = (first: number, last: number, label: (value: number) => string): MealPlanOption<number>[] =>
  Array.from({ length: last - first + 1 }, (_, index) => ({ value: first + index, label: label(first + index) }));

/** The options of each field, for the meal plan form and the recipe filters. */
export const getUiOptimisedFilters = () => {
  const { meals, days, macroSplitExtended } = strings.mealPlannerStrings.options;
  return {
    caloriesPerDay: Object.values(mealPlanOptions.caloriesPerDay),
    mealsPerDay: listNumbers(3, 6, meals),
    macroSplit: Object.values(mealPlanOptions.macroSplit).map((option): MealPlanOption<MacroSplit> => {
      const { carbs, protein, fat } = macroSplitPercentages[option.value];
      // The label function takes the percentages by position: carbs, protein, fat. Swapping them
      // would still compile but show wrong shares.
      return { ...option, labelExtended: macroSplitExtended(option.label, carbs, protein, fat) };
    }),
    dietaryPreference: Object.values(mealPlanOptions.dietaryPreference),
    exclude: Object.values(mealPlanOptions.exclude),
    numberOfSampleDays: listNumbers(1, 7, days),
    mealTypes: mealTimeframesSelectData,
    prepTime: Object.values(mealPlanOptions.prepTime),
    tags: Object.values(mealPlanOptions.tags).filter(({ value }) => isOwnTag(value)),
    sides: Object.values(mealPlanOptions.sides),
  };
};
