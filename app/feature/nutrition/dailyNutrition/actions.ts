import type { DailyNutrition, LoggedMeal, MealFoodEntry } from '@/common/nutrition/types';
import { createAction } from '@/core/store/action';

// Opening and loading

type DayToOpen = { date: string; id?: number | string; userID?: number; openVertical?: boolean };
/** Opens what was eaten on a day. Of a day that has an id it doesn't matter who asks. */
export const openNutrition = createAction(
  'OPEN_NUTRITION',
  ({ date, id, userID, openVertical = false }: DayToOpen) => ({ payload: { date, id, userID, openVertical } }),
);
/** Opens a day on which nothing has been written down yet. */
export const openNutritionScreen = createAction(
  'OPEN_NUTRITION_SCREEN',
  ({ date, id, openVertical = false }: Omit<DayToOpen, 'userID'>) => ({ payload: { date, id, openVertical } }),
);
/** Loads a day by its id, which counts more than the rest, or by its user and date. */
export const fetchNutrition = createAction<{ id?: number; userID?: number; date?: string }>('FETCH_DAILY_NUTRITION');

/** Reads the client's nutrition goal anew, for the screens that measure meals by it. */
export const getNutritionGoal = createAction('GET_NUTRITION_GOAL');
export const refreshNutritionTab = createAction('REFRESH_NUTRITION_TAB');

/** Opens the graphs of what was eaten on these days. */
export const openNutritionGraphScreen = createAction(
  'OPEN_NUTRITION_GRAPH_SCREEN',
  (startDate: string, endDate: string) => ({ payload: { startDate, endDate } }),
);
export const getNutritionGraphData = createAction('GET_NUTRITION_GRAPH_DATA', (startDate: string, endDate: string) => ({
  payload: { startDate, endDate },
}));

/** Opens what was said about a day's meals. */
export const pushOpenNutritionComments = createAction(
  'PUSH_OPEN_NUTRITION_COMMENTS',
  (nutritionId: number, userId: number) => ({ payload: { nutritionId, userId } }),
);

// What changes the days

/** `askedId`: the id by which the day was asked for. One that `isChanging` is shown only where nothing is known of the day. */
type DayAnswer = { nutrition?: DailyNutrition; isChanging?: boolean; askedId?: number };
/** Puts a loaded day in the place of what was known of it. */
export const fetchDailyNutritionDataSuccess = createAction<DayAnswer>('FETCH_DAILY_NUTRITION_DATA_SUCCESS');
export const setDailyNutritionData = createAction<DayAnswer>('SET_DAILY_NUTRITION_DATA');
export const showActivityIndicator = createAction('DAILY_NUTRITION_ACTIVITY_INDICATOR', (inProgress: boolean) => ({
  payload: { inProgress },
}));
/**
 * `errorCode` is the server's, if it has responded. `refused` is the key of a day that the server doesn't show to this user, or not
 * any more.
 */
export const dailyNutritionError = createAction('DAILY_NUTRITION_ERROR', (errorCode?: number, refused?: string) => ({
  payload: { errorCode, refused },
}));
/** The day has been deleted: of the one with this id, or of all that are there, its meals go. */
export const clearDailyNutrition = createAction('CLEAR_DAILY_NUTRITION', (date: string, id?: number) => ({
  payload: { date, id },
}));

// What changes a meal of any of them, by its guid

/** Some foods have no id: `index` says which one is meant. Without either nothing happens. */
export const deleteFoodItemState = createAction(
  'DELETE_FOOD_ITEM_STATE',
  (guid: string, foodId?: number, index?: number) => ({ payload: { guid, foodId, index } }),
);
/** `foods` is all that the meal has from now on. */
export const addFoodState = createAction('ADD_FOOD_STATE', (guid: string, foods: MealFoodEntry[]) => ({
  payload: { guid, foods },
}));
export const editDescriptionState = createAction('EDIT_DESCRIPTION_STATE', (guid: string, description?: string) => ({
  payload: { guid, description },
}));
export const setMealTime = createAction('SET_MEAL_TIME', (guid: string, mealTime: string) => ({
  payload: { guid, mealTime },
}));
/** The meal has been deleted. */
export const deleteMealState = createAction('DELETE_MEAL_STATE', (guid: string) => ({ payload: { guid } }));
/** Lays fields over the meal as it is now. To undo one change, give those that it changed, as they were. */
export const revertMealItemState = createAction(
  'REVERT_MEAL_ITEM_STATE',
  (meal: Partial<LoggedMeal>, mealGuid: string) => ({ payload: { meal, mealGuid } }),
);

// What changes the graph

export const updateNutritionList = createAction('UPDATE_NUTRITION_LIST', (nutrition: DailyNutrition[] = []) => ({
  payload: { nutrition },
}));
/** Keeps the days of a window under its `graphKey`. */
export const keepGraphDays = createAction('KEEP_GRAPH_DAYS', (key: string, nutrition: DailyNutrition[]) => ({
  payload: { key, nutrition },
}));
export const updateNutritionDate = createAction('UPDATE_NUTRITION_DATE', (startDate: string, endDate: string) => ({
  payload: { startDate, endDate },
}));
export const updateNutritionError = createAction('UPDATE_NUTRITION_ERROR', (error: unknown) => ({
  payload: { error },
}));
export const nutritionShowActivityIndicator = createAction(
  'NUTRITION_SHOW_ACTIVITY_INDICATOR',
  (inProgress: boolean) => ({ payload: { inProgress } }),
);
export const refreshNutritionTabInProgress = createAction(
  'REFRESH_NUTRITION_TAB_IN_PROGRESS',
  (refreshInProgress: boolean) => ({ payload: { refreshInProgress } }),
);
