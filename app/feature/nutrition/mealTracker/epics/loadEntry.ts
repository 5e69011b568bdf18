import { concat, filter, map, type Observable, takeUntil } from 'rxjs';
import { showInfo } from '@/core/requests/actions';
import { getErrorType } from '@/core/requests/errorType';
import { getErrorResponseData } from '@/core/requests/helpers';
import { inPlaceOf } from '@/core/requests/inPlace';
import { findRecent } from '@/core/requests/recent';
import type { Action } from '@/core/store/action';
import { type ActionStream, ofType, type StoreHandle } from '@/core/store/epics';
import type { RootState, Services } from '@/core/store/state';
import { strings } from '@/core/strings/strings';
import { fetchMealRecipe } from '@/feature/nutrition/mealPlanner/actions/recipe';
import {
  changeSavedMealDescription,
  changeSavedMealName,
  savedMealEntryFailed,
  savedMealEntryProgress,
  setSavedMealEntry,
  setSavedMealEntryData,
  setSavedMealFoodAndSummary,
} from '@/feature/nutrition/mealTracker/actions/savedMeals';
import { savedMeal } from '@/feature/nutrition/mealTracker/selectors/savedMeals';
import { seenKey } from '@/feature/nutrition/mealTracker/types';

const { error, errorRetrieve } = strings.dialogs;

/**
 * Loads a meal template with the foods for `multiplier` servings. A silent load shows a stored version until the response
 * arrives. Don't load silently for a form, because a form needs the current version.
 */
export const loadEntry = (
  asked: Action & { payload: { mealTemplateId: number; multiplier?: number } },
  actions: ActionStream,
  { getState }: StoreHandle,
  { dailyNutritionService }: Services,
): Observable<Action> => {
  const { mealTemplateId: id, multiplier } = asked.payload;
  const state = getState();
  const shown = savedMeal(state, id);
  const find = (servings?: number) => findRecent(state.seenMeals.entries, seenKey(id, servings));
  // The version to show during the load: the one for this number of servings, or else the one for the whole recipe. Without a
  // `multiplier`, only the whole recipe is allowed, because the user may edit it, and an edit would save the amounts for
  // another number of servings.
  const known = shown ?? find(multiplier) ?? find();
  const edited$ = actions.pipe(
    ofType(changeSavedMealDescription, changeSavedMealName, setSavedMealEntryData, setSavedMealFoodAndSummary),
    filter(({ payload }) => payload.id === id),
  );
  const loaded$ = dailyNutritionService.getSavedMeal$(id, multiplier).pipe(
    // The response doesn't contain the number of servings, so adds it from the request.
    map(({ data }): Action => setSavedMealEntry(id, { ...data, multiplier })),
    // Ignores the response if the meal was edited since the request. It would undo the edit on screen.
    takeUntil(edited$),
    inPlaceOf(asked, known, {
      progress: (isLoading) => savedMealEntryProgress(id, isLoading),
      fail: (failure) => {
        const answer = getErrorResponseData(failure);
        return [showInfo(error, answer?.message || errorRetrieve), savedMealEntryFailed(id, getErrorType(answer))];
      },
    }),
  );
  return concat(shown || !known ? [] : [setSavedMealEntry(id, known)], loaded$);
};

/** Reloads an open recipe with the same number of servings. */
export const reloadRecipe = (id: number, state: RootState) => fetchMealRecipe(id, savedMeal(state, id)?.multiplier);
