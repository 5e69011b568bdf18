import { backTo, setParams } from '@/common/navigation/actions';
import { type RouteName, RouteNames } from '@/common/navigation/routeNames';
import type { RecipeOrigin, SelectedMeal } from '@/common/nutrition/types';
import type { Action } from '@/core/store/action';
import type { RootState, Services } from '@/core/store/state';
import { fetchNutrition } from '@/feature/nutrition/dailyNutrition/actions';
import { findOthersSelected } from '@/feature/nutrition/mealTracker/selectedMeals';

type Navigation = Pick<Services, 'NavigationService'>;

/** The ways to add a meal, if they are open. Whoever has closed them before the answer came may have opened them anew. */
export const findMealTabs = ({ NavigationService: { selectors } }: Navigation) =>
  selectors.getSnapshot()?.routes.findLast(({ name }) => name === RouteNames.MealTabs)?.key;

/**
 * Leads from the ways to add a meal back to where they were opened. With more meals picked there than have been logged,
 * they stay open, and show those.
 */
export const leaveMealTabs = (
  state: RootState,
  origin: RecipeOrigin,
  logged: readonly (SelectedMeal['id'] | undefined)[],
  { NavigationService: { selectors } }: Navigation,
): Action[] => {
  const { routes = [] } = selectors.getSnapshot() ?? {};
  const place = routes.findLastIndex(({ name }) => name === RouteNames.MealTabs);
  // A recipe can also be opened from the client's own ones.
  if (place < 0) {
    return routes.some(({ name }) => name === RouteNames.ClientRecipes) ? [backTo(RouteNames.ClientRecipes)] : [];
  }
  const tab = findOthersSelected(state, origin, logged);
  if (tab) {
    const params = selectors.screenParams(RouteNames.MealTabs)();
    return [backTo(RouteNames.MealTabs), setParams(RouteNames.MealTabs, { ...params, tab })];
  }
  const next = routes[place - 1];
  return next ? [backTo(next.name as RouteName)] : [];
};

/** Reads the day that lies open below, which may be one that has changed. */
export const refreshOpenDay = ({ NavigationService: { selectors } }: Navigation): Action[] => {
  if (!selectors.isScreenInRoutes(RouteNames.MealsScreen)()) return [];
  const { date, userID } = selectors.screenParams(RouteNames.MealsScreen)();
  // Not by its id: a day that is taken over from a partner can get another one.
  return [fetchNutrition({ date, userID })];
};
