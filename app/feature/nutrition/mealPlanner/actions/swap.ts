import type { MealFilters } from '@/common/nutrition/mealFilters';
import type { SavedMealEntry } from '@/common/nutrition/types';
import type { Status } from '@/core/requests/fetchStatus';
import { createAction } from '@/core/store/action';
import type { PlannedMeal } from '@/feature/nutrition/mealPlanner/types/plan';
import { type MealToSwap, type SwapMealTab, swapMealTabs } from '@/feature/nutrition/mealPlanner/types/swap';

// Actions for the epics

/** Opens the list of meals that can replace a planned one. */
export const openMealSwap = createAction('OPEN_MEAL_SWAP', (mealToSwap: MealToSwap) => ({ payload: { mealToSwap } }));
/** Opens the recipe of a meal that can replace the planned one. */
export const openSwapRecipe = createAction('OPEN_SWAP_RECIPE', (id: number) => ({ payload: { id } }));
/** Loads the first page of the meals that can replace the planned one. */
export const fetchMealsLibrary = createAction('FETCH_MEALS_LIBRARY', (swapTab: SwapMealTab = swapMealTabs.system) => ({
  payload: { swapTab },
}));
export const fetchMealsLibraryMore = createAction(
  'FETCH_MEALS_LIBRARY_MORE',
  (swapTab: SwapMealTab = swapMealTabs.system) => ({ payload: { swapTab } }),
);
/** Replaces the planned meal with the one whose recipe is open. */
export const swapMeal = createAction('SWAP_MEAL', (swappingMeal: SavedMealEntry) => ({
  payload: { swappingMeal },
}));
/** Replaces the planned meal with one that was selected directly in the list of meals. */
export const swapMealFromList = createAction('SWAP_MEAL_FROM_LIST', (mealTemplateId: number, multiplier: number) => ({
  payload: { mealTemplateId, multiplier },
}));

// Actions that change the slice

export const setSwapMeal = createAction('SET_SWAP_MEAL', (mealToSwap: MealToSwap) => ({ payload: { mealToSwap } }));
export const clearSwapMeal = createAction('CLEAR_SWAP_MEAL');

export const swapMealSearch = createAction('SET_SWAP_MEAL_SEARCH', (searchTerm: string) => ({
  payload: { searchTerm },
}));
export const clearSwapMealSearch = createAction('CLEAR_SWAP_MEAL_SEARCH');

type FilterChange = {
  [Name in keyof MealFilters]: [filterName: Name, filterValue: MealFilters[Name]];
}[keyof MealFilters];
export const swapMealFilter = createAction('SWAP_MEAL_FILTER', (...[filterName, filterValue]: FilterChange) => ({
  payload: { filterName, filterValue },
}));
export const setSwapMealFilters = createAction('SWAP_MEAL_SET_FILTERS', (filters: MealFilters) => ({
  payload: { filters },
}));
export const swapMealClearFilter = createAction('SWAP_MEAL_CLEAR_FILTER');
export const setSwapMealShowOnlyMealsFitGoal = createAction(
  'SET_SWAP_MEAL_SHOW_ONLY_MEALS_FIT_GOAL',
  (mealsFitGoal: boolean) => ({ payload: { mealsFitGoal } }),
);
export const setSendSwapNotifications = createAction(
  'SET_SEND_SWAP_NOTIFICATIONS',
  (sendSwapNotifications: boolean) => ({ payload: { sendSwapNotifications } }),
);

/** Stores the first page of the meals that can replace the planned one, and their total number. */
export const swapMealData = createAction('SWAP_MEAL_DATA', (data: PlannedMeal[], total: number) => ({
  payload: { data, total },
}));
export const swapMealMoreData = createAction('SWAP_MEAL_MORE_DATA', (data: PlannedMeal[], total: number) => ({
  payload: { data, total },
}));
export const swapMealProgressStatus = createAction('SWAP_MEAL_PROGRESS_STATUS', (progressStatus: Status) => ({
  payload: { progressStatus },
}));
export const swapInProgress = createAction('SWAP_IN_PROGRESS', (inProgress: boolean) => ({ payload: { inProgress } }));
