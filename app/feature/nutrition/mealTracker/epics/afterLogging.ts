import { backTo, setParams } from '@/common/navigation/actions';
import { type RouteName, RouteNames } from '@/common/navigation/routeNames';
import type { RecipeOrigin } from '@/common/nutrition/types';
import type { Action } from '@/core/store/action';
import type { RootState, Services } from '@/core/store/state';
import { fetchNutrition } from '@/feature/nutrition/dailyNutrition/actions';
import { findPickedTab, type PickedIds } from '@/feature/nutrition/mealTracker/selectedMeals';

type Navigation = Pick<Services, 'NavigationService'>;

/** The ways to add a meal, if they are open. Whoever has closed them before the answer came may have opened them anew. */
export const findMealTabs = ({ NavigationService: { selectors } }: Navigation) =>
  selectors.getSnapshot()?.routes.findLast(({ name }) => name === RouteNames.MealTabs)?.key;

/** Leads to the meals that are still picked in the ways to add one: nowhere when there are none but what has been logged. */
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

/** Leads from the ways to add a meal back to where they were opened, unless more is picked there. */
export const leaveMealTabs = (
  state: RootState,
  origin: RecipeOrigin,
  logged: PickedIds,
  services: Navigation,
): Action[] => {
  const { routes = [] } = services.NavigationService.selectors.getSnapshot() ?? {};
  const place = routes.findLastIndex(({ name }) => name === RouteNames.MealTabs);
  // A recipe can also be opened from the client's own ones.
  if (place < 0) {
    return routes.some(({ name }) => name === RouteNames.ClientRecipes) ? [backTo(RouteNames.ClientRecipes)] : [];
  }
  const below = routes[place - 1];
  return leadToPicked(state, services, origin, logged) ?? (below ? [backTo(below.name as RouteName)] : []);
};

/** Reads the day that lies open below, which may be one that has changed. */
export const refreshOpenDay = ({ NavigationService: { selectors } }: Navigation): Action[] => {
  if (!selectors.isScreenInRoutes(RouteNames.MealsScreen)()) return [];
  const { date, userID } = selectors.screenParams(RouteNames.MealsScreen)();
  // Not by its id: a day that is taken over from a partner can get another one.
  return [fetchNutrition({ date, userID })];
};
