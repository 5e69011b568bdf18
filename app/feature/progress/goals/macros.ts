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
 * What a day is made up of. Nothing is rounded until it is shown or sent: rounded one by one, the shares of a split
 * could add up to 99 percent.
 */

export type Macros = MacroSplit & Pick<NutritionGoalState, 'caloricGoal'>;

const all = Object.values(macroTypes);

/** The amounts follow the shares. What the goal leaves open stays open. */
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

/** The calories are those of the amounts, and the shares follow. */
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
 * What the user has changed. Somebody else may have changed the rest meanwhile. The amounts belong together: the calories of
 * one goal with the shares of another make none.
 */
export const changesOfGoal = (seen: NutritionGoalRequest, edited: NutritionGoalRequest) => {
  const { nutritionDeviation, trackingType, ...amounts } = edited;
  const changes = changesOf(seen, edited);
  return { ...changes, ...(Object.keys(amounts).some((name) => name in changes) && amounts) };
};

/** The goal as it is sent: exact enough that its shares still add up when it is opened again. */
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

/** Does it say something else than when its editor was opened? */
export const isNutritionGoalChanged = (goal: NutritionGoalState) =>
  goal.seen !== undefined && Object.keys(changesOf(goal.seen, toNutritionRequest(goal))).length > 0;
