import { formatNumber } from '@/common/nutrition/formatNumber';
import { roundNutritionNum } from '@/common/units/units';
import { changesOf } from '@/core/server/mergeEdit';
import { getCaloriesFromGrams, getGramsFromPercent, getPercentFromGrams } from '@/feature/progress/goals/goalHelpers';
import {
  type MacroSplit,
  type MacroType,
  macroTypes,
  type NutritionGoalRequest,
  type NutritionGoalState,
} from '@/feature/progress/goals/types';

/*
 * The calories and macros of one day. They are rounded only when they are shown or sent: if each was rounded here, the
 * percentages could add up to 99.
 */

export type Macros = MacroSplit & Pick<NutritionGoalState, 'caloricGoal'>;

const all = Object.values(macroTypes);

/** Calculates the grams from the percentages. Macros without a percentage stay unset. */
const followPercents = (macros: Macros): Macros => {
  const next = { ...macros };
  for (const macro of all) {
    const percent = macros[`${macro}Percent`];
    if (percent !== null) next[`${macro}Grams`] = getGramsFromPercent(macros.caloricGoal ?? 0, percent, macro);
  }
  return next;
};

export const changeCalories = (macros: Macros, caloricGoal: number | null) =>
  followPercents({ ...macros, caloricGoal });
export const changePercent = (macros: Macros, macro: MacroType, percent: number) =>
  followPercents({ ...macros, [`${macro}Percent`]: percent });

/** Sets the grams of a macro, and calculates the calories and all percentages from the grams. */
export const changeGrams = (macros: Macros, macro: MacroType, grams: number) => {
  const next: Macros = { ...macros, [`${macro}Grams`]: grams };
  const gramsOf = (one: MacroType) => next[`${one}Grams`] ?? 0;
  const calories = all.reduce((sum, one) => sum + getCaloriesFromGrams(gramsOf(one), one), 0);
  next.caloricGoal = calories;
  for (const one of all) next[`${one}Percent`] = getPercentFromGrams(calories, gramsOf(one), one);
  return next;
};

export const getTotalPercent = (macros: MacroSplit) =>
  roundNutritionNum(all.reduce((sum, macro) => sum + (macros[`${macro}Percent`] ?? 0), 0));

/**
 * Returns the values that the user has changed. The others aren't sent, because somebody else may have changed them meanwhile.
 * Calories and macros are always sent together, because they must match each other.
 */
export const changesOfGoal = (seen: NutritionGoalRequest, edited: NutritionGoalRequest) => {
  const { nutritionDeviation, trackingType, ...amounts } = edited;
  const changes = changesOf(seen, edited);
  return { ...changes, ...(Object.keys(amounts).some((name) => name in changes) && amounts) };
};

/**
 * Converts the edited goal to a request. It keeps two decimals, so that the percentages still add up to 100 when the goal is
 * opened again.
 */
export const toNutritionRequest = (goal: NutritionGoalState): NutritionGoalRequest => {
  const round = (value: number | null) => (value === null ? null : formatNumber(value, 2));
  return {
    caloricGoal: goal.caloricGoal === null ? null : Math.round(goal.caloricGoal),
    carbsGrams: round(goal.carbsGrams),
    carbsPercent: round(goal.carbsPercent),
    proteinGrams: round(goal.proteinGrams),
    proteinPercent: round(goal.proteinPercent),
    fatGrams: round(goal.fatGrams),
    fatPercent: round(goal.fatPercent),
    nutritionDeviation: goal.nutritionDeviation,
    trackingType: goal.trackingType,
  };
};

/** Returns whether the goal differs from the one with which the form was opened. */
export const isNutritionGoalChanged = (goal: NutritionGoalState) =>
  goal.seen !== undefined && Object.keys(changesOf(goal.seen, toNutritionRequest(goal))).length > 0;
