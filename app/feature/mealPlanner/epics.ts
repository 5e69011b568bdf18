import { map } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { type Epic, ofType } from '@/core/store/epics';
import { openMealPlannerRecipe } from '@/feature/mealPlanner/actions';

export const openMealPlannerRecipeEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openMealPlannerRecipe),
    map(({ payload: { id, day } }) =>
      navigateTo(RouteNames.MealPlannerRecipe, { id, day, transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL } }),
    ),
  );
