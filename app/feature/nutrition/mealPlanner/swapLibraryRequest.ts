/*
 * Turns the swap state and the client's plan into a request for one page of replacement meals.
 * `getRequest` chooses between the client's own recipes and the library, and the exported function
 * then adds plan data if the planned meal's template type calls for it. Nothing is sent or stored
 * here.
 */
import { formatMealSearchTerm } from '@/common/nutrition/mealTexts';
import { type MealLibraryRequest, TemplateTypes } from '@/common/nutrition/types';
import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';
import { mealPlanByUserId } from '@/feature/nutrition/mealPlanner/selectors/plan';
import {
  getFilters,
  getMealToSwap,
  getSearchTerm,
  getSwapMealShowOnlyMealsFitGoal,
} from '@/feature/nutrition/mealPlanner/selectors/swap';
import { type SwapMealTab, swapMealTabs } from '@/feature/nutrition/mealPlanner/types/swap';

const { client, group, system } = TemplateTypes;

const getRequest = (state: RootState, start: number, count: number, swapTab: SwapMealTab): MealLibraryRequest => {
  // This tab ignores the search term, the filters and the goal setting.
  if (swapTab === swapMealTabs.client) {
    return { userId: User.id(state), start, count, sort: 'lastModified', filters: { templateTypes: [client] } };
  }
  const { excludes, mealTypes, tags, sides, prepTime } = getFilters(state);
  const { calories, multiplier } = getMealToSwap(state) ?? {};
  const fitsGoal = getSwapMealShowOnlyMealsFitGoal(state);
  // `fitsGoal` changes three fields together: the sort order, the macro split and the template
  // types. Calories of 450 with multiplier 2 are sent as that pair; if either is missing or 0,
  // `null` is sent.
  return {
    groupId: User.groupID(state),
    start,
    count,
    searchTerm: formatMealSearchTerm(getSearchTerm(state)),
    sort: fitsGoal ? 'calories' : 'caloriesSwap',
    filters: {
      excludes,
      mealTypes,
      tags,
      sides,
      prepareTime: prepTime,
      calories: calories && multiplier ? { value: calories, multiplier } : null,
      macroSplit: (fitsGoal && mealPlanByUserId(User.id(state))(state)?.macroSplit) || null,
      templateTypes: fitsGoal ? [system] : [system, group],
    },
  };
};

/** Builds the request for meals that can replace the planned one. */
export const getFetchMealLibraryData = (state: RootState, start: number, count: number, swapTab: SwapMealTab) => {
  const request = getRequest(state, start, count, swapTab);
  // Without a meal to swap, the type is `undefined` and the request stays as it is.
  const { templateType, mealType } = getMealToSwap(state) ?? {};
  if (templateType !== group && templateType !== client) return request;
  // The server can search by the planned meal's own calories only if the meal is from the server's library. For all other
  // meals, it needs the plan's calorie goal.
  const { mealsPerDay, caloriesTarget } = mealPlanByUserId(User.id(state))(state) ?? {};
  // Applies to both tabs, since the planned meal decides and not `swapTab`. Without a stored plan,
  // both plan values are `undefined`.
  return { ...request, mealsPerDay, caloriesTarget, mealType };
};
