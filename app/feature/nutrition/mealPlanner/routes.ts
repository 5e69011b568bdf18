import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

// Disables the swipe back, because it would skip the question about unsaved changes and leave a swap of meals unfinished.
const options = { gestureEnabled: false };

export const routes: RouteTable = {
  CreateMealPlan: { screen: lazyScreen(() => import('./screens/CreateMealPlan'), 'CreateMealPlan'), options },
  NutritionGoalMealPlanner: {
    screen: lazyScreen(() => import('./screens/NutritionGoalMealPlanner'), 'NutritionGoalMealPlanner'),
  },
  MealPlannerRecipe: { screen: lazyScreen(() => import('./screens/MealPlannerRecipe'), 'MealPlannerRecipe') },
  SwapMeal: { screen: lazyScreen(() => import('./screens/swap/SwapMeal'), 'SwapMeal'), options },
  MealSwapRecipe: { screen: lazyScreen(() => import('./screens/swap/MealSwapRecipe'), 'MealSwapRecipe') },
  GroceryList: { screen: lazyScreen(() => import('./screens/GroceryList'), 'GroceryList'), options },
  GroceryFilters: { screen: lazyScreen(() => import('./screens/GroceryFilters'), 'GroceryFilters') },
};
