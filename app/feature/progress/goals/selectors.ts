import { macroSplitPercentages } from '@/common/nutrition/mealPlanOptions';
import { units } from '@/common/units/units';
import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';
import {
  advancedNutritionCoachingEnabled,
  isSmartMealPlannerByUserID,
  mealPlanByUserId,
} from '@/feature/nutrition/mealPlanner/selectors/plan';
import { changeCalories } from '@/feature/progress/goals/macros';
import { NutritionGoalDefaults } from '@/feature/progress/goals/reducer';
import { type GoalRecord, goalTypes, type MealTrackingType, mealTrackingTypes } from '@/feature/progress/goals/types';

const none: GoalRecord[] = [];

/** Returns a user's current goals, or the achieved ones. */
export const getGoalsFromState = ({ goals: { list } }: RootState, userID: number, achieved = false) =>
  (achieved ? list.achievedById : list.byId)[userID] ?? none;

export const findNutritionGoal = (state: RootState, userID: number) =>
  getGoalsFromState(state, userID).find(({ type }) => type === goalTypes.nutrition);
export const findWeightGoal = (state: RootState, userID: number) =>
  getGoalsFromState(state, userID).find(({ type }) => type === goalTypes.weight);

/** Returns the last weight in the home's tile. The form of a weight goal uses it if the client's summary can't be loaded. */
export const getShownWeight = (state: RootState, userID: number) => {
  const { weight } = state.clientDashboard.progress;
  const isKnown = User.id(state) === userID && weight?.unit === units(state).unitWeight && weight.graphData?.length;
  return isKnown ? weight : undefined;
};

/** True while a list of the user's goals is loading. */
export const getGoalsInProgress = ({ goals }: RootState, userID: number) => goals.inProgress[userID] ?? false;
export const getTimeFrame = ({ goals }: RootState) => goals.list.goalsAndHabitsTitleMenu;

/** The nutrition goal in the open form. */
export const getNutritionGoal = ({ goals }: RootState) => goals.nutritionGoal;
export const getNutritionGoalTracking = (state: RootState) => getNutritionGoal(state).trackingType;
/** True if a meal plan was made for the goal. The plan then determines the goal's calories and macros. */
export const isConnectedToMealPlan = (state: RootState) =>
  advancedNutritionCoachingEnabled(state) && isSmartMealPlannerByUserID(User.getClientContext(state))(state);

/**
 * Returns the app in which the client logs meals: MyFitnessPal or Fitbit if the client prefers one of them, otherwise this app.
 */
export const getPreferredTracking = (state: RootState, userID: number): MealTrackingType => {
  const { mfp, fitbit, quillmoor } = mealTrackingTypes;
  const preference = User.profile(state, userID).nutritionTrackingPerference;
  return [mfp, fitbit].find((type) => type === preference) ?? quillmoor;
};
/**
 * Returns the calories and macros of the client's meal plan. A new nutrition goal starts with them, because goal and plan must
 * match.
 */
export const getPlannedGoal = (state: RootState, userID: number) => {
  const plan = mealPlanByUserId(userID)(state);
  if (!isConnectedToMealPlan(state) || !plan?.caloriesTarget) return undefined;
  const { carbs, protein, fat } = macroSplitPercentages[plan.macroSplit ?? 'balanced'];
  const percents = { carbsPercent: carbs, proteinPercent: protein, fatPercent: fat };
  return changeCalories({ ...NutritionGoalDefaults.fullMacros, ...percents, caloricGoal: null }, plan.caloriesTarget);
};
