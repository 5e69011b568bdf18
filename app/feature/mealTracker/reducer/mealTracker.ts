/*
 * Joins the reducers of the meal tracker into one slice and resets the whole slice when a session
 * user is saved. The reset hands the reducers an undefined state, on which each returns its
 * initial one. They still get the action itself.
 */
import { combineReducers, type Reducer } from '@reduxjs/toolkit';
import { saveSessionUser } from '@/feature/clients/actions/session';
import { clientRecipesReducer } from '@/feature/mealTracker/reducer/clientRecipes';
import { discoverMealsReducer } from '@/feature/mealTracker/reducer/discoverMeals';
import { foodTrackingReducer } from '@/feature/mealTracker/reducer/foodTracking';
import { mealDetailsReducer } from '@/feature/mealTracker/reducer/mealDetails';
import { mealFoodReducer } from '@/feature/mealTracker/reducer/mealFood';
import { mealFoodTrackingReducer } from '@/feature/mealTracker/reducer/mealFoodTracking';
import { mfpUpsellReducer, partnerConflictsReducer } from '@/feature/mealTracker/reducer/partnerApps';
import { pastMealsTabReducer, recentMealsRecipeReducer } from '@/feature/mealTracker/reducer/pastMeals';
import { mealPhotosReducer } from '@/feature/mealTracker/reducer/photos';
import { savedMealsReducer } from '@/feature/mealTracker/reducer/savedMeals';
import type { MealTrackerState } from '@/feature/mealTracker/types';

/**
 * These keys are the shape of the state. The migrations of the stored slice go by names such as
 * pastMealsTabReducer, discoverMeals and savedMeals, so a renamed key would no longer match what
 * they change.
 */
const reduce = combineReducers({
  mealDetails: mealDetailsReducer,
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

/** Nothing of one user is there for the next. */
export const mealTrackerReducer: Reducer<MealTrackerState> = (state, action) =>
  reduce(saveSessionUser.match(action) ? undefined : state, action);
