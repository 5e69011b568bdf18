import { backTo, setParams } from '@/common/navigation/actions';
import { type RouteName, RouteNames } from '@/common/navigation/routeNames';
import type { RecipeOrigin } from '@/common/nutrition/types';
import type { Action } from '@/core/store/action';
import type { RootState, Services } from '@/core/store/state';
import { fetchNutrition } from '@/feature/nutrition/dailyNutrition/actions';
import { findPickedTab, type PickedIds } from '@/feature/nutrition/mealTracker/selectedMeals';

type Navigation = Pick<Services, 'NavigationService'>;

/**
 * Returns the navigation key of the screen to add a meal, if that screen is open. The key changes if the user closes and
 * reopens the screen during a request.
 */
export const findMealTabs = ({ NavigationService: { selectors } }: Navigation) =>
  selectors.getSnapshot()?.routes.findLast(({ name }) => name === RouteNames.MealTabs)?.key;

/**
 * If meals are still selected in a tab, returns the actions that go back to that tab, and otherwise `undefined`. Ignores the
 * meals in `logged`.
 */
export const leadToPicked = (
  state: RootState,
  { NavigationService: { selectors } }: Navigation,
  origin?: RecipeOrigin,
  logged?: PickedIds,
): Action[] | undefined => {
  const tab = findPickedTab(state, origin, logged);
  if (!tab || !selectors.isScreenInRoutes(RouteNames.MealTabs)()) return undefined;
  const params = selectors.screenParams(RouteNames.MealTabs)();
  return [backTo(RouteNames.MealTabs), setParams(RouteNames.MealTabs, { ...params, tab })];
};

/** Closes the screen to add a meal, unless more meals are selected there. */
export const leaveMealTabs = (
  state: RootState,
  origin: RecipeOrigin,
  logged: PickedIds,
  services: Navigation,
): Action[] => {
  const { routes = [] } = services.NavigationService.selectors.getSnapshot() ?? {};
  const place = routes.findLastIndex(({ name }) => name === RouteNames.MealTabs);
  // If the screen to add a meal isn't open, the recipe was opened from another screen. Goes back only if that is the list of
  // the client's own recipes.
  if (place < 0) {
    return routes.some(({ name }) => name === RouteNames.ClientRecipes) ? [backTo(RouteNames.ClientRecipes)] : [];
  }
  const below = routes[place - 1];
  return leadToPicked(state, services, origin, logged) ?? (below ? [backTo(below.name as RouteName)] : []);
};

/** Reloads the day on the screen behind this one, because its meals may have changed. */
export const refreshOpenDay = ({ NavigationService: { selectors } }: Navigation): Action[] => {
  if (!selectors.isScreenInRoutes(RouteNames.MealsScreen)()) return [];
  const { date, userID } = selectors.screenParams(RouteNames.MealsScreen)();
  // Loads the day by its date, because its id may change when meals from a food diary app are replaced.
  return [fetchNutrition({ date, userID })];
};
