import type { MealFilters } from '@/common/nutrition/mealFilters';
import { MealFilterScreenType } from '@/common/nutrition/types';
import type { RootState } from '@/core/store/state';
import { setSwapMealFilters } from '@/feature/nutrition/mealPlanner/actions/swap';
import { setClientRecipesFilters } from '@/feature/nutrition/mealTracker/actions/clientRecipes';
import { setDiscoverFilters } from '@/feature/nutrition/mealTracker/actions/discover';
import { getClientRecipesFilters } from '@/feature/nutrition/mealTracker/selectors/clientRecipes';
import { getDiscoverMealsFilters } from '@/feature/nutrition/mealTracker/selectors/discover';

/* One form sets the filters of three lists. Each list has its own filters. */

const { swapMeal, clientRecipes } = MealFilterScreenType;

export const getMealFilters =
  (type: MealFilterScreenType) =>
  (state: RootState): MealFilters => {
    if (type === swapMeal) return state.mealPlanner.swapMeal.filter;
    return type === clientRecipes ? getClientRecipesFilters(state) : getDiscoverMealsFilters(state);
  };

export const setMealFilters = (filters: MealFilters, type: MealFilterScreenType) => {
  if (type === swapMeal) return setSwapMealFilters(filters);
  return type === clientRecipes ? setClientRecipesFilters(filters) : setDiscoverFilters(filters);
};
