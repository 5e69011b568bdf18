import type { MealStatusResponse } from '@/common/nutrition/types';
import { getErrorResponseData } from '@/core/requests/helpers';
import { RefusalCode } from '@/core/server/refusalCodes';

/** The result of the request for one meal. */
export type MealResult<Meal> = { status: MealStatusResponse; meal: Meal; failure?: unknown };

/**
 * Returns the result for a meal that couldn't be logged. The status `sourceConflict` means that the day's nutrition
 * comes from a partner app. The user can then choose to replace it.
 */
export const formatTrackMealResponseError = <Meal>(failure: unknown, meal: Meal): MealResult<Meal> => {
  const isConflict = getErrorResponseData(failure)?.code === RefusalCode.nutritionSourceConflict;
  return { status: isConflict ? 'sourceConflict' : 'error', meal, failure };
};

/** Groups the meals of several requests by their results. */
export const getTrackedMealsByStatus = <Meal>(results: readonly MealResult<Meal>[]) => {
  const pick = (wanted: MealStatusResponse) =>
    results.filter(({ status }) => status === wanted).map(({ meal }) => meal);
  const successMeals = pick('success');
  const sourceConflicts = pick('sourceConflict');
  const errorMeals = pick('error');
  return {
    successMeals,
    sourceConflicts,
    errorMeals,
    hasSuccessMeals: successMeals.length > 0,
    hasOnlySuccessMeals: successMeals.length > 0 && successMeals.length === results.length,
    hasSourceConflicts: sourceConflicts.length > 0,
    hasError: errorMeals.length > 0,
  };
};
