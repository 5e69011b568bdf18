import { map } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { reloadEpic } from '@/common/navigation/reloadEpic';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { switchPer } from '@/core/requests/switchPer';
import { type Epic, ofType } from '@/core/store/epics';
import { fetchMealRecipe, openMealPlannerRecipe } from '@/feature/nutrition/mealPlanner/actions/recipe';
import { loadEntry, reloadRecipe } from '@/feature/nutrition/mealTracker/epics/loadEntry';

export const openMealPlannerRecipeEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openMealPlannerRecipe),
    map(({ payload }) =>
      navigateTo(RouteNames.MealPlannerRecipe, { ...payload, transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL } }),
    ),
  );

export const fetchMealRecipeEpic: Epic = (actions, store, services) =>
  actions.pipe(
    ofType(fetchMealRecipe),
    // Keeps only the latest request for each recipe, because the response with the amounts for an earlier number of servings
    // may arrive last.
    switchPer(
      ({ payload }) => payload.mealTemplateId,
      (asked) => loadEntry(asked, actions, store, services),
    ),
  );

export const reloadRecipeEpic = reloadEpic([RouteNames.MealPlannerRecipe, RouteNames.MealSwapRecipe], ({ id }, state) =>
  reloadRecipe(id, state),
);
