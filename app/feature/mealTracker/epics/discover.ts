import { map } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { openDiscoverRecipe } from '@/feature/mealTracker/actions/discover';

const openRecipeEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openDiscoverRecipe),
    map(({ payload }) =>
      navigateTo(RouteNames.DiscoverRecipe, { ...payload, transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL } }),
    ),
  );

/** The recipes of the business and of the library. It has a place of its own among the app's epics. */
export const discoverMealsEpic = combineEpics(openRecipeEpic);
