/*
 * Opens the list of the client's recipes from either of two places. One action becomes three, in
 * this order: the old search is cleared, the screen is opened and the opening is reported.
 */
import { mergeMap } from 'rxjs';
import { navigateTo } from '@/common/navigation/actions';
import { RouteNames } from '@/common/navigation/routeNames';
import { TRANSITION_TYPES } from '@/common/navigation/types';
import { combineEpics, type Epic, ofType } from '@/core/store/epics';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { EVENT_ACTION } from '@/core/usage/types';
import { openClientRecipes } from '@/feature/mealTracker/actions/clientRecipes';
import { clearSearchClientRecipes } from '@/feature/mealTracker/actions/search';

/**
 * The search goes first so that the screen doesn't open on an earlier term. Without
 * openedFromRecipeTab the event names settingsMenu as the source.
 */
const openClientRecipesEpic: Epic = (actions) =>
  actions.pipe(
    ofType(openClientRecipes),
    mergeMap(({ payload: { openedFromRecipeTab } }) => [
      clearSearchClientRecipes(),
      navigateTo(RouteNames.ClientRecipes, {
        openedFromRecipeTab,
        transition: { type: TRANSITION_TYPES.SLIDE_VERTICAL },
      }),
      qlUsageThrowEvent(EVENT_ACTION.CLIENT_RECIPES_OPEN, {
        from: openedFromRecipeTab ? 'myRecipesTab' : 'settingsMenu',
      }),
    ]),
  );

/** The client's own recipes. */
export const clientRecipesEpic = combineEpics(openClientRecipesEpic);
