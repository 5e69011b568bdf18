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
 * Loads a template into the store, with the foods for so many servings. Where it is only to be read, one that was opened before is
 * there at once; a form waits for what is so by now.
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
  // The foods for its own servings can be shown for any others, and not the other way round: an edit would save them.
  const known = shown ?? find(multiplier) ?? find();
  const edited$ = actions.pipe(
    ofType(changeSavedMealDescription, changeSavedMealName, setSavedMealEntryData, setSavedMealFoodAndSummary),
    filter(({ payload }) => payload.id === id),
  );
  const loaded$ = dailyNutritionService.getSavedMeal$(id, multiplier).pipe(
    // The foods are those of as many servings as were asked for, which only the asker knows.
    map(({ data }): Action => setSavedMealEntry(id, { ...data, multiplier })),
    // An answer from before an edit would take it back.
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

/** Asks for an open recipe anew, for as many servings as it is shown. */
export const readRecipeAnew = (id: number, state: RootState) => fetchMealRecipe(id, savedMeal(state, id)?.multiplier);
