import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';
import {
  advancedNutritionCoachingEnabled,
  isSmartMealPlannerByUserID,
} from '@/feature/nutrition/mealPlanner/selectors/plan';
import { type GoalRecord, goalTypes } from '@/feature/progress/goals/types';

const none: GoalRecord[] = [];

/** Those under way, or those achieved. */
export const getGoalsFromState = ({ goals: { list } }: RootState, userID: number, achieved = false) =>
  (achieved ? list.achievedById : list.byId)[userID] ?? none;

export const findNutritionGoal = (state: RootState, userID: number) =>
  getGoalsFromState(state, userID).find(({ type }) => type === goalTypes.nutrition);
export const findWeightGoal = (state: RootState, userID: number) =>
  getGoalsFromState(state, userID).find(({ type }) => type === goalTypes.weight);

/** Is a list being loaded? */
export const getGoalsInProgress = ({ goals }: RootState) => goals.list.inProgress;
export const getTimeFrame = ({ goals }: RootState) => goals.list.goalsAndHabitsTitleMenu;

/** The nutrition goal that is being edited. */
export const getNutritionGoal = ({ goals }: RootState) => goals.nutritionGoal;
export const getNutritionGoalTracking = (state: RootState) => getNutritionGoal(state).trackingType;
/** A meal plan that was made for the goal fixes its calories and macros. */
export const isConnectedToMealPlan = (state: RootState) =>
  advancedNutritionCoachingEnabled(state) && isSmartMealPlannerByUserID(User.getClientContext(state))(state);
