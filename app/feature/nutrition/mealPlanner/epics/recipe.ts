import { catchError, groupBy, map, mergeMap, switchMap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { getErrorType } from '@/core/requests/errorType';
import { getErrorResponseData, handleServerError, startWithEndWith } from '@/core/requests/helpers';
import type { Action } from '@/core/store/action';
import { type Epic, ofType } from '@/core/store/epics';
import { strings } from '@/core/strings/strings';
import { fetchMealRecipe, openMealPlannerRecipe } from '@/feature/nutrition/mealPlanner/actions/recipe';
import {
  savedMealEntryFailed,
  savedMealEntryProgress,
  setSavedMealEntry,
} from '@/feature/nutrition/mealTracker/actions/savedMeals';

export const openMealPlannerRecipeEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openMealPlannerRecipe),
    map(({ payload }) =>
      navigateTo(RouteNames.MealPlannerRecipe, { ...payload, transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL } }),
    ),
  );

export const fetchMealRecipeEpic: Epic = (actions, _store, { dailyNutritionService }) =>
  actions.pipe(
    ofType(fetchMealRecipe),
    // The amounts for other servings, asked for earlier, may come later.
    groupBy(({ payload }) => payload.mealTemplateId),
    mergeMap((ofRecipe) =>
      ofRecipe.pipe(
        switchMap(({ payload: { mealTemplateId, multiplier } }) =>
          dailyNutritionService.getSavedMeal$(mealTemplateId, multiplier).pipe(
            // The foods are those of as many servings as were asked for, which only the asker knows.
            map(({ data }): Action => setSavedMealEntry(mealTemplateId, { ...data, multiplier })),
            catchError((failure) =>
              handleServerError(strings.dialogs.errorRetrieve, [
                savedMealEntryFailed(mealTemplateId, getErrorType(getErrorResponseData(failure))),
              ])(failure),
            ),
            startWithEndWith(
              savedMealEntryProgress(mealTemplateId, true),
              savedMealEntryProgress(mealTemplateId, false),
            ),
          ),
        ),
      ),
    ),
  );
