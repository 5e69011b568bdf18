import * as Group from '@/common/group/selectors';
import type { RootState } from '@/core/store/state';
import { MealPlanTypes } from '@/feature/mealPlanner/types';

export const advancedNutritionCoachingEnabled = (state: RootState) =>
  Group.settings(state)?.addons?.advancedNutritionCoaching?.enabled === true;

/** Does the client follow a plan that was made for the nutrition goal? */
export const isSmartMealPlannerByUserID = ({ mealPlans }: RootState, userID: number) =>
  mealPlans.data[userID]?.mealPlanType === MealPlanTypes.planner;
