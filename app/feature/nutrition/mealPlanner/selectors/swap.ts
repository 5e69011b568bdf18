/*
 * Reads the state of a meal swap: the meal to replace, the search settings, and the loaded
 * candidates with their progress. All but the calorie calculation depend on this one part of the
 * store; that one also needs the planned day's calories.
 */
import { formatNumber } from '@/common/nutrition/formatNumber';
import type { RootState } from '@/core/store/state';
import { getMealPlanDaysCalories } from '@/feature/nutrition/mealPlanner/selectors/plan';

const swapOf = ({ mealPlanner }: RootState) => mealPlanner.swapMeal;

export const getMealToSwap = (state: RootState) => swapOf(state).mealToSwap;
export const getSearchTerm = (state: RootState) => swapOf(state).search;
export const getFilters = (state: RootState) => swapOf(state).filter;
export const getSwapMealShowOnlyMealsFitGoal = (state: RootState) => swapOf(state).showOnlyMealsFitGoal;
export const getSendSwapNotifications = (state: RootState) => swapOf(state).sendSwapNotifications;
export const getSwapInProgress = (state: RootState) => swapOf(state).swapInProgress;

// The next selectors return the loaded meals that can replace the planned one.

export const getData = (state: RootState) => swapOf(state).data;
export const getDataTotal = (state: RootState) => swapOf(state).total;
export const getProgressStatus = (state: RootState) => swapOf(state).progressStatus;
/**
 * Searches only the candidates loaded so far. The plan's selectors export the same name for
 * planned meals, so check the import.
 */
export const getMealById = (mealTemplateId: number) => (state: RootState) =>
  getData(state).find((meal) => meal.mealTemplateId === mealTemplateId);
export const getMealMultiplier = (mealTemplateId: number) => (state: RootState) =>
  getMealById(mealTemplateId)(state)?.multiplier;

/** The day's calories after a swap. `null` if its current calories are unknown. */
export const getNewCaloriesSummary = (
  state: RootState,
  userID: number,
  day: number,
  oldCalories: number,
  newCalories: number,
) => {
  const total = getMealPlanDaysCalories(userID, day)(state);
  // With a total of 2000, replacing 500 by 650 gives 2150. A total of 0 counts as unknown too.
  return total ? formatNumber(total - oldCalories + newCalories, 2) : null;
};
