import { lazyScreen } from '@/common/navigation/lazyScreen';
import type { RouteTable } from '@/common/navigation/types';

/** Disables the swipe back, because it would skip the question about unsaved changes. */
const options = { gestureEnabled: false };

export const routes: RouteTable = {
  MealTabs: {
    screen: lazyScreen(() => import('./screens/addMeal/MealTrackerTabs'), 'MealTrackerTabs'),
    options: { title: 'Add a meal' },
  },
  MealTracker: { screen: lazyScreen(() => import('./screens/source/MealTracker'), 'MealTracker') },
  MealDetails: { screen: lazyScreen(() => import('./screens/logMeal/MealDetails'), 'MealDetails'), options },
  MealFullDetails: {
    screen: lazyScreen(() => import('./screens/logMeal/MealFullDetails'), 'MealFullDetails'),
    options,
  },
  MealsScreen: { screen: lazyScreen(() => import('./screens/day/MealsListScreen'), 'MealsListScreen') },
  MealsPhotos: { screen: lazyScreen(() => import('./screens/day/MealsPhotos'), 'MealsPhotos') },
  MealItemEditDescription: {
    screen: lazyScreen(() => import('./screens/day/MealItemEditDescription'), 'MealItemEditDescription'),
    options: { title: 'Description' },
  },
  MealsListFoodDetails: {
    screen: lazyScreen(() => import('./screens/food/MealsListFoodDetails'), 'MealsListFoodDetails'),
    options: { title: 'Food' },
  },
  SavedMealsFoodDetails: {
    screen: lazyScreen(() => import('./screens/food/SavedMealsFoodDetails'), 'SavedMealsFoodDetails'),
    options: { title: 'Food' },
  },
  MealFoodDetails: {
    screen: lazyScreen(() => import('./screens/food/MealFoodDetails'), 'MealFoodDetails'),
    options: { title: 'Food' },
  },
  CustomFood: { screen: lazyScreen(() => import('./screens/customFood/CustomFood'), 'CustomFood'), options },
  ScanBarcode: { screen: lazyScreen(() => import('./screens/barcode/ScanBarcode'), 'ScanBarcode') },
  DiscoverRecipe: { screen: lazyScreen(() => import('./screens/discover/DiscoverRecipe'), 'DiscoverRecipe') },
  RecentRecipe: {
    screen: lazyScreen(() => import('./screens/discover/RecentRecipe'), 'RecentRecipe'),
    options: { title: 'Recipe' },
  },
  MealFilter: { screen: lazyScreen(() => import('./screens/discover/MealFilter'), 'MealFilter') },
  SavedMeals: { screen: lazyScreen(() => import('./screens/savedMeals/SavedMeals'), 'SavedMeals') },
  SavedMealsEditDescription: {
    screen: lazyScreen(() => import('./screens/savedMeals/SavedMealsEditDescription'), 'SavedMealsEditDescription'),
    options: { title: 'Description' },
  },
  FavoriteMealNameModal: {
    screen: lazyScreen(() => import('./screens/savedMeals/FavoriteMealNameModal'), 'FavoriteMealNameModal'),
    options: { title: 'Save meal' },
  },
  ClientRecipes: { screen: lazyScreen(() => import('./screens/recipes/ClientRecipes'), 'ClientRecipes') },
  ClientRecipeForm: {
    screen: lazyScreen(() => import('./screens/recipes/ClientRecipeForm'), 'ClientRecipeForm'),
    options,
  },
  PartnerAppConflictModal: {
    screen: lazyScreen(() => import('./screens/partner/PartnerAppConflictModal'), 'PartnerAppConflictModal'),
    options: { title: 'Nutrition diary' },
  },
};
