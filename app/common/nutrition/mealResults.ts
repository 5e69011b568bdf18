import type { MealStatusResponse } from '@/common/nutrition/types';
import { getErrorResponseData } from '@/core/requests/helpers';
import { RefusalCode } from '@/core/server/refusalCodes';

/** How the request for one meal ended. */
export type MealResult<Meal> = { status: MealStatusResponse; meal: Meal; failure?: unknown };

/** A meal that couldn't be logged: its day may belong to a partner's diary, which the user can decide about. */
export const formatTrackMealResponseError = <Meal>(failure: unknown, meal: Meal): MealResult<Meal> => {
  const isConflict = getErrorResponseData(failure)?.code === RefusalCode.nutritionSourceConflict;
  return { status: isConflict ? 'sourceConflict' : 'error', meal, failure };
};

/** The meals that were logged at once, by how they fared. */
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
