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

// Actions that load and change goals

/** Reloads a user's current goals, or the first page of the achieved ones. */
export const fetchGoals = createAction('FETCH_GOALS', (userID: number, achieved = false) => ({
  payload: { userID, achieved },
}));
/** Reloads both the current and the achieved goals. */
export const fetchAllGoals = createAction('FETCH_ALL_GOALS', (userID: number) => ({ payload: { userID } }));
/** Loads the next page of achieved goals. */
export const getPastGoals = createAction('GET_PAST_GOALS');
export const deleteGoal = createAction('DELETE_GOAL', (id: number, userID: number, achieved = false) => ({
  payload: { id, userID, achieved },
}));
/** Sets the progress of a custom goal. At 100 percent the goal is achieved. */
export const updateGoalProgress = createAction(
  'UPDATE_GOAL_PROGRESS',
  (id: number, userID: number, progressPercent: number) => ({ payload: { id, userID, progressPercent } }),
);

// Actions that open and close screens

/**
 * Opens the list of goal types. `fromType` is the time frame that the tab shows: for the upcoming one only habits are offered.
 */
export const openAddGoal = createAction('OPEN_ADD_GOAL', (fromType?: PlanStatus) => ({ payload: { fromType } }));
/** Opens all goals of a client, by default of the selected user. */
export const openAllGoals = createAction('OPEN_ALL_GOALS', (userID?: number) => ({ payload: { userID } }));
/** Opens the tab of goals and habits. */
export const openAllGoalsAndHabits = createAction('OPEN_ALL_GOALS_AND_HABITS', (userID?: number) => ({
  payload: { userID },
}));

/** Creates the action that opens a goal's form. Without an id the form adds a new goal. */
const open = (type: string) =>
  createAction(type, (id: number | undefined, userID: number) => ({ payload: { id, userID } }));
export const openCustomGoal = open('OPEN_CUSTOM_GOAL');
export const openWeightGoal = open('OPEN_WEIGHT_GOAL');
export const openNutritionGoal = open('OPEN_NUTRITION_GOAL');
/**
 * Loads the client's last weight for a form that is restored after the app was killed. Normally the action that opens the form
 * does this.
 */
export const loadLastWeight = createAction('LOAD_LAST_WEIGHT');
export const closeCustomGoal = createAction('CLOSE_CUSTOM_GOAL');
export const closeWeightGoal = createAction('CLOSE_WEIGHT_GOAL');
export const closeNutritionGoal = createAction('CLOSE_NUTRITION_GOAL');

/** The following actions save the goal with the given id. If the id is `null`, they add a new goal. */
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

// The following actions change the lists of goals in the store.

export const updateGoals = createAction('UPDATE_GOALS', (userID: number, goals: GoalRecord[]) => ({
  payload: { id: userID, data: goals },
}));
export const updateAchievedGoals = createAction(
  'UPDATE_ACHIEVED_GOALS',
  (userID: number, goals: GoalRecord[], total?: number) => ({ payload: { id: userID, data: goals, total } }),
);
export const changeGoalsHabitsMenu = createAction('CHANGE_GOALS_HABITS_MENU', (timeFrameType: PlanStatus) => ({
  payload: { timeFrameType },
}));

export const goalsProgress = createAction('GOALS_PROGRESS', (userID: number, inProgress: boolean) => ({
  payload: { userID, inProgress },
}));
export const pastGoalsBottomInProgress = createAction('PAST_GOALS_BOTTOM_PROGRESS', (inProgress: boolean) => ({
  payload: { inProgress },
}));

// The following actions change the goal of the open form in the store.

export const updateGoalCustom = createAction('UPDATE_GOAL_CUSTOM', (goal: Partial<CustomGoalState>) => ({
  payload: { data: goal },
}));
export const resetGoalCustom = createAction('RESET_GOAL_CUSTOM');
export const updateGoalWeight = createAction('UPDATE_GOAL_WEIGHT', (goal: Partial<WeightGoalState>) => ({
  payload: { data: goal },
}));
export const resetGoalWeight = createAction('RESET_GOAL_WEIGHT');
/** Changes the goal in the open form. Without `data` the goal is reset. */
export const updateGoalNutrition = createAction('UPDATE_GOAL_NUTRITION', (data?: Partial<NutritionGoalState>) => ({
  payload: { data },
}));
/** Sets the type of the nutrition goal, and replaces the macros with the type's default ones. */
export const updateGoalNutritionType = createAction('UPDATE_GOAL_NUTRITION_TYPE', (goalType: NutritionGoalType) => ({
  payload: { goalType },
}));
export const updateGoalMealTracking = createAction('UPDATE_GOAL_MEALTRACKING', (trackingType: MealTrackingType) => ({
  payload: { trackingType },
}));
export const resetGoalNutrition = createAction('RESET_GOAL_NUTRITION');
