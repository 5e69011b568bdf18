import type { DailyNutrition, LoggedMeal, MealFoodEntry } from '@/common/nutrition/types';
import { createAction } from '@/core/store/action';

// Opening and loading

type DayToOpen = { date: string; id?: number | string; userID?: number; openVertical?: boolean };
/** Opens the meals of a day. With an `id` the `userID` isn't needed. */
export const openNutrition = createAction(
  'OPEN_NUTRITION',
  ({ date, id, userID, openVertical = false }: DayToOpen) => ({ payload: { date, id, userID, openVertical } }),
);
/** Opens a day on which the selected user hasn't logged any meals yet. */
export const openNutritionScreen = createAction(
  'OPEN_NUTRITION_SCREEN',
  ({ date, id, openVertical = false }: Omit<DayToOpen, 'userID'>) => ({ payload: { date, id, openVertical } }),
);
/** Loads a day by its id or, without an id, by its user and date. */
export const fetchNutrition = createAction<{ id?: number; userID?: number; date?: string }>('FETCH_DAILY_NUTRITION');

/** Reloads the client's nutrition goal, for the screens that compare meals with it. */
export const getNutritionGoal = createAction('GET_NUTRITION_GOAL');
export const refreshNutritionTab = createAction('REFRESH_NUTRITION_TAB');

/** Opens the nutrition graphs of these days. */
export const openNutritionGraphScreen = createAction(
  'OPEN_NUTRITION_GRAPH_SCREEN',
  (startDate: string, endDate: string) => ({ payload: { startDate, endDate } }),
);
export const getNutritionGraphData = createAction('GET_NUTRITION_GRAPH_DATA', (startDate: string, endDate: string) => ({
  payload: { startDate, endDate },
}));

/** Opens the comments on a day's meals. */
export const pushOpenNutritionComments = createAction(
  'PUSH_OPEN_NUTRITION_COMMENTS',
  (nutritionId: number, userId: number) => ({ payload: { nutritionId, userId } }),
);

// Changes of stored days

/**
 * `askedId` is the id with which the day was requested. `isChanging` means that a change of the day is still being sent. Then
 * the response is stored only if the store has no data of that day. `isHidden` means that the day isn't open.
 */
type DayAnswer = { nutrition?: DailyNutrition; isChanging?: boolean; askedId?: number; isHidden?: boolean };
/** Replaces the stored day with the loaded one. */
export const fetchDailyNutritionDataSuccess = createAction<DayAnswer>('FETCH_DAILY_NUTRITION_DATA_SUCCESS');
export const setDailyNutritionData = createAction<DayAnswer>('SET_DAILY_NUTRITION_DATA');
/** Shows or hides the loading indicator of a day while the day is loading or a change of it is being sent. */
export const showDayLoading = createAction('SHOW_DAY_LOADING', (key: string, isLoading: boolean) => ({
  payload: { key, isLoading },
}));
/**
 * Stores that a day couldn't be loaded. `errorCode` is missing if the server hasn't responded. If `isRemoved`, also removes the
 * day from the store, because it is outdated or the user may no longer see it.
 */
export const dailyNutritionError = createAction(
  'DAILY_NUTRITION_ERROR',
  (key: string, errorCode?: number, isRemoved = false) => ({ payload: { key, errorCode, isRemoved } }),
);
/** Removes all meals of a deleted day from the store. Without an `id`, does this for every client's day with this date. */
export const clearDailyNutrition = createAction('CLEAR_DAILY_NUTRITION', (date: string, id?: number) => ({
  payload: { date, id },
}));

// The following actions change a meal in the store. They find the meal by its guid, so they don't need its day.

/** Removes a food from a meal. `index` identifies a food without an id. Without both nothing happens. */
export const deleteFoodItemState = createAction(
  'DELETE_FOOD_ITEM_STATE',
  (guid: string, foodId?: number, index?: number) => ({ payload: { guid, foodId, index } }),
);
/** Replaces all foods of the meal. */
export const addFoodState = createAction('ADD_FOOD_STATE', (guid: string, foods: MealFoodEntry[]) => ({
  payload: { guid, foods },
}));
export const editDescriptionState = createAction('EDIT_DESCRIPTION_STATE', (guid: string, description?: string) => ({
  payload: { guid, description },
}));
export const setMealTime = createAction('SET_MEAL_TIME', (guid: string, mealTime: string) => ({
  payload: { guid, mealTime },
}));
/** Removes a deleted meal. */
export const deleteMealState = createAction('DELETE_MEAL_STATE', (guid: string) => ({ payload: { guid } }));
/** Merges these fields into the stored meal. To undo a change, pass only the fields that it changed, with their old values. */
export const revertMealItemState = createAction(
  'REVERT_MEAL_ITEM_STATE',
  (meal: Partial<LoggedMeal>, mealGuid: string) => ({ payload: { meal, mealGuid } }),
);

// Changes of the graph

export const updateNutritionList = createAction('UPDATE_NUTRITION_LIST', (nutrition: DailyNutrition[] = []) => ({
  payload: { nutrition },
}));
/**
 * Keeps the loaded days of a date range, so that the graph can show them again immediately. `key` identifies the client and the
 * range.
 */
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
