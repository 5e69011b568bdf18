/*
 * Joins the reducers of the meal tracker into one state and starts that state afresh when a
 * session user is saved. Every action reaches all parts, so a single one can change several of
 * them: `removeClientRecipe`, for example, affects both the client recipes and the saved meals.
 * For the reset, the parts receive `undefined` instead of their state and fall back to their
 * initial values.
 */
import { combineReducers, type Reducer } from '@reduxjs/toolkit';
import { clientRecipesReducer } from '@/feature/nutrition/mealTracker/reducer/clientRecipes';
import { discoverMealsReducer } from '@/feature/nutrition/mealTracker/reducer/discoverMeals';
import { foodTrackingReducer } from '@/feature/nutrition/mealTracker/reducer/foodTracking';
import { mealFoodReducer } from '@/feature/nutrition/mealTracker/reducer/mealFood';
import { mealFoodTrackingReducer } from '@/feature/nutrition/mealTracker/reducer/mealFoodTracking';
import { mfpUpsellReducer, partnerConflictsReducer } from '@/feature/nutrition/mealTracker/reducer/partnerApps';
import { pastMealsTabReducer, recentMealsRecipeReducer } from '@/feature/nutrition/mealTracker/reducer/pastMeals';
import { mealPhotosReducer } from '@/feature/nutrition/mealTracker/reducer/photos';
import { savedMealsReducer } from '@/feature/nutrition/mealTracker/reducer/savedMeals';
import type { MealTrackerState } from '@/feature/nutrition/mealTracker/types';
import { saveSessionUser } from '@/feature/people/clients/actions/session';

/**
 * The keys are the field names of `MealTrackerState` and can differ from the names of the
 * reducers. A part sees only its own state, so data that two parts need must come with the action.
 */
const reduce = combineReducers({
  pastMealsTabReducer,
  mealFood: mealFoodReducer,
  meals: mealPhotosReducer,
  savedMeals: savedMealsReducer,
  discoverMeals: discoverMealsReducer,
  recentMealsRecipe: recentMealsRecipeReducer,
  foodTracking: foodTrackingReducer,
  mealFoodTracking: mealFoodTrackingReducer,
  clientRecipes: clientRecipesReducer,
  mfpUpsellBanner: mfpUpsellReducer,
  partnerConflicts: partnerConflictsReducer,
});

/** Clears everything when another user is selected. */
export const mealTrackerReducer: Reducer<MealTrackerState> = (state, action) =>
  reduce(saveSessionUser.match(action) ? undefined : state, action);
