import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

export const routes: RouteTable = {
  CreateMealPlan: { screen: lazyScreen(() => import('./screens/CreateMealPlan'), 'CreateMealPlan') },
  NutritionGoalMealPlanner: {
    screen: lazyScreen(() => import('./screens/NutritionGoalMealPlanner'), 'NutritionGoalMealPlanner'),
  },
  MealPlannerRecipe: { screen: lazyScreen(() => import('./screens/MealPlannerRecipe'), 'MealPlannerRecipe') },
  SwapMeal: { screen: lazyScreen(() => import('./screens/swap/SwapMeal'), 'SwapMeal') },
  MealSwapRecipe: { screen: lazyScreen(() => import('./screens/swap/MealSwapRecipe'), 'MealSwapRecipe') },
  GroceryList: { screen: lazyScreen(() => import('./screens/GroceryList'), 'GroceryList') },
  GroceryFilters: { screen: lazyScreen(() => import('./screens/GroceryFilters'), 'GroceryFilters') },
};
