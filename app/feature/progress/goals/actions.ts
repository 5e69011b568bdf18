import { createAction } from '@/core/store/action';
import type {
  CustomGoalState,
  GoalRecord,
  MealTrackingType,
  NutritionGoalRequest,
  NutritionGoalState,
  NutritionGoalType,
  WeightGoalState,
} from '@/feature/progress/goals/types';
import type { PlanStatus } from '@/feature/progress/habits/types';

// Lists

/** Loads a user's goals anew: those under way, or the first of those achieved. */
export const fetchGoals = createAction('FETCH_GOALS', (userID: number, achieved = false) => ({
  payload: { userID, achieved },
}));
/** Both of them. */
export const fetchAllGoals = createAction('FETCH_ALL_GOALS', (userID: number) => ({ payload: { userID } }));
/** Loads the next of those achieved. */
export const getPastGoals = createAction('GET_PAST_GOALS');
export const deleteGoal = createAction('DELETE_GOAL', (id: number, userID: number, achieved = false) => ({
  payload: { id, userID, achieved },
}));
/** Of a custom goal. At 100 percent it is achieved. */
export const updateGoalProgress = createAction(
  'UPDATE_GOAL_PROGRESS',
  (id: number, userID: number, progressPercent: number) => ({ payload: { id, userID, progressPercent } }),
);

// Screens

/** Offers the kinds of goals, on the way from the time frame that is shown. */
export const openAddGoal = createAction('OPEN_ADD_GOAL', (fromType?: PlanStatus) => ({ payload: { fromType } }));
/** Opens all goals of a client; of the one who is in view when none is given. */
export const openAllGoals = createAction('OPEN_ALL_GOALS', (userID?: number) => ({ payload: { userID } }));
/** Shows them on the tab of goals and habits. */
export const openAllGoalsAndHabits = createAction('OPEN_ALL_GOALS_AND_HABITS', (userID?: number) => ({
  payload: { userID },
}));

/** An editor: of a new goal, when no id is given. */
const open = (type: string) =>
  createAction(type, (id: number | undefined, userID: number) => ({ payload: { id, userID } }));
export const openCustomGoal = open('OPEN_CUSTOM_GOAL');
export const openWeightGoal = open('OPEN_WEIGHT_GOAL');
export const openNutritionGoal = open('OPEN_NUTRITION_GOAL');
/** For the editors that need the client's last weight, and were opened by no action. */
export const loadLastWeight = createAction('LOAD_LAST_WEIGHT');
export const closeCustomGoal = createAction('CLOSE_CUSTOM_GOAL');
export const closeWeightGoal = createAction('CLOSE_WEIGHT_GOAL');
export const closeNutritionGoal = createAction('CLOSE_NUTRITION_GOAL');

/** Each changes the goal of that id, or adds one. */
export const saveCustomGoal = createAction('SAVE_CUSTOM_GOAL', (id: number | null, text: string, userID: number) => ({
  payload: { id, text, userID },
}));
export const saveWeightGoal = createAction(
  'SAVE_WEIGHT_GOAL',
  (id: number | null, userID: number, weightGoal: string | number, startWeight: string | number) => ({
    payload: { id, userID, weightGoal, startWeight },
  }),
);
export const saveNutritionGoal = createAction(
  'SAVE_NUTRITION_GOAL',
  (id: number | null, userID: number, data: NutritionGoalRequest) => ({ payload: { id, userID, data } }),
);

// Slice: lists

export const updateGoals = createAction('UPDATE_GOALS', (userID: number, goals: GoalRecord[], total?: number) => ({
  payload: { id: userID, data: goals, total },
}));
export const updateAchievedGoals = createAction(
  'UPDATE_ACHIEVED_GOALS',
  (userID: number, goals: GoalRecord[], total?: number) => ({ payload: { id: userID, data: goals, total } }),
);
export const changeGoalsHabitsMenu = createAction('CHANGE_GOALS_HABITS_MENU', (timeFrameType: PlanStatus) => ({
  payload: { timeFrameType },
}));

const progress = (type: string) => createAction(type, (inProgress: boolean) => ({ payload: { inProgress } }));
export const goalsProgress = progress('GOALS_PROGRESS');
export const pastGoalsBottomInProgress = progress('PAST_GOALS_BOTTOM_PROGRESS');

// Slice: the goal that is being edited

export const updateGoalCustom = createAction('UPDATE_GOAL_CUSTOM', (goal: Partial<CustomGoalState>) => ({
  payload: { data: goal },
}));
export const resetGoalCustom = createAction('RESET_GOAL_CUSTOM');
export const updateGoalWeight = createAction('UPDATE_GOAL_WEIGHT', (goal: Partial<WeightGoalState>) => ({
  payload: { data: goal },
}));
export const resetGoalWeight = createAction('RESET_GOAL_WEIGHT');
/** Without data it begins anew. */
export const updateGoalNutrition = createAction('UPDATE_GOAL_NUTRITION', (data?: Partial<NutritionGoalState>) => ({
  payload: { data },
}));
/** Puts the kind's usual macros in the place of those that were set. */
export const updateGoalNutritionType = createAction('UPDATE_GOAL_NUTRITION_TYPE', (goalType: NutritionGoalType) => ({
  payload: { goalType },
}));
export const updateGoalMealTracking = createAction('UPDATE_GOAL_MEALTRACKING', (trackingType: MealTrackingType) => ({
  payload: { trackingType },
}));
export const resetGoalNutrition = createAction('RESET_GOAL_NUTRITION');
