import type { ErrorType } from '@/core/requests/errorType';
import { createAction } from '@/core/store/action';
import type {
  Habit,
  HabitCustomType,
  HabitDailyItem,
  HabitDays,
  HabitMonths,
  HabitRequest,
  PlanStatus,
  ProgressSource,
} from '@/feature/progress/habits/types';
import type { SeenItem } from '@/feature/schedule/calendar/types';

// Actions that open and close screens

/** Opens the list of habits that can be added. */
export const openHabitList = createAction('OPEN_HABIT_LIST');
/** Opens the form for a custom habit. Without `habit` the form adds a new one. */
export const openCustomHabit = createAction('OPEN_CUSTOM_HABIT', (habit?: Habit) => ({ payload: { habit } }));
/** Opens the form for scheduling a habit that the business offers. */
export const openMasterHabit = createAction('OPEN_MASTER_HABIT', (customType: HabitCustomType) => ({
  payload: { customType },
}));
export const closeHabit = createAction('CLOSE_HABIT');
/** Opens the form for a habit with hand portions. For a new habit only the type is given. */
export const openAddPortionGuides = createAction(
  'HABIT_OPEN_ADD_PORTION_GUIDES',
  (habit: Pick<Habit, 'type'> & Partial<Habit>) => ({ payload: { habit } }),
);
/** Opens the form for any other built-in habit. */
export const openQuillmoorHabit = createAction('OPEN_QUILLMOOR_HABIT', (habitType: string, habit?: Habit) => ({
  payload: { habitType, habit },
}));
/** Opens the form that fits the habit's type. */
export const openEditHabit = createAction('HABIT_OPEN_EDIT', (habit: Habit) => ({ payload: { habit } }));
/** Opens a single day of a habit. */
export const openPreviewHabit = createAction('HABIT_OPEN_PREVIEW', (id: string, date: string) => ({
  payload: { id, date },
}));
export const openUpcomingPlans = createAction('HABIT_OPEN_UPCOMING_PLANS');
export const openPastPlansAndGoals = createAction('HABIT_OPEN_PAST_PLANS_AND_GOALS');
/** Opens the calendar that shows on which days a habit was practised. */
export const openProgressCalendar = createAction('OPEN_PROGRESS_CALENDAR', (dailyItem: ProgressSource) => ({
  payload: { dailyItem },
}));
/** Opens a habit's calendar if only the habit's id is known. */
export const openProgressCalendarForHabit = createAction(
  'OPEN_PROGRESS_CALENDAR_FOR_HABIT',
  (habitId: number, date: string) => ({ payload: { habitId, date } }),
);

// Actions that send requests

export const getCustomHabitList = createAction('GET_CUSTOM_HABIT_LIST', (userID: number) => ({ payload: { userID } }));
export const getMasterHabitList = createAction('GET_MASTER_HABIT_LIST');
/** Saves the habit with the given id. Without an id it adds a new habit. */
export const saveCustomHabit = createAction(
  'SAVE_CUSTOM_HABIT',
  (currentHabitId: number | null, customHabit: HabitRequest, userID: number) => ({
    payload: { currentHabitId, customHabit, userID },
  }),
);
export const addMasterHabit = createAction<{ customType: HabitCustomType; masterHabit: HabitRequest }>(
  'ADD_MASTER_HABIT',
);
export const addPortionGuides = createAction('HABIT_ADD_PORTION_GUIDES', (habit: HabitRequest) => ({
  payload: { habit },
}));
export const setPortionGuides = createAction('HABIT_SET_PORTION_GUIDES', (habit: HabitRequest) => ({
  payload: { habit },
}));
/** Saves the habit with the given id. Without an id it adds a new habit. */
export const saveQuillmoorHabit = createAction(
  'SAVE_QUILLMOOR_HABIT',
  (currentHabitId: number | null, quillmoorHabit: HabitRequest) => ({ payload: { currentHabitId, quillmoorHabit } }),
);
/**
 * Deletes a habit with its days. `wasKept` is true if the user has seen that the habit was practised, and deletes it
 * nevertheless. If it is false, but somebody has practised the habit meanwhile, the habit isn't deleted.
 */
export const deleteHabit = createAction('DELETE_HABIT', (habitId: number, wasKept = false) => ({
  payload: { habitId, wasKept },
}));

export const getDailyItemHabitByID = createAction(
  'HABIT_GET_DAILY_ITEM_BY_ID',
  (userID: number, dailyItemID: number | string) => ({ payload: { userID, dailyItemID } }),
);
/**
 * Deletes one day of a habit, unless somebody has changed it since the user saw it. `seen` is the day as the user saw it, by
 * default the one in the store. The calendar passes it, because it has already removed the day from the store.
 */
export const deleteDailyHabitItem = createAction(
  'HABIT_DELETE_DAILY_ITEM',
  (dailyItemID: number | string, seen?: SeenItem) => ({ payload: { dailyItemID, seen } }),
);
/** Marks the habit as practised on this day. */
export const completeHabit = createAction('COMPLETE_HABIT', (dailyItemID: number | string) => ({
  payload: { dailyItemID },
}));
export const reverToScheduledHabit = createAction(
  'REVERT_TO_SCHEDULED_CUSTOM_HABIT',
  (dailyItemID: number | string) => ({ payload: { dailyItemID } }),
);

/** Reloads the habits of the time frame that the tab shows. */
export const updateHabitPlans = createAction('HABIT_UPDATE_PLANS');
export const getHabitsListByStatus = createAction('HABIT_GET_LIST_BY_STATUS', (status: PlanStatus) => ({
  payload: { status },
}));
/** Loads the next page of the habits in a time frame. */
export const appendHabitsListByStatus = createAction('HABIT_APPEND_LIST_BY_STATUS', (status: PlanStatus) => ({
  payload: { status },
}));
/** Reloads the current habits and goals. */
export const getCurrentHabitsGoals = createAction('HABIT_GET_CURRENT_HABITS_GOALS');
/** Loads the days of a habit between two dates. Loaded months are requested again only after the calendar was reopened. */
export const getHabitCalendarByStartDate = createAction<HabitDays>('HABIT_GET_CALENDAR_BY_START_DATE');

// The epics dispatch the following actions to change the store.

export const storeHabitByID = createAction('HABIT_DATA_STORE_BY_ID', (id: number | string, data: HabitDailyItem) => ({
  payload: { id, data },
}));
/** Stores why a day could not be loaded. */
export const habitFailed = createAction('HABIT_DATA_FAILED', (id: number | string, error: ErrorType) => ({
  payload: { id, error },
}));
/** Removes a deleted habit from the lists, and its days. */
export const forgetHabit = createAction('HABIT_FORGET', (id: number) => ({ payload: { id } }));
/** Removes days that were deleted, or that have got another id. */
export const forgetHabitDays = createAction('HABIT_FORGET_DAYS', (ids: number[]) => ({ payload: { ids } }));
/** Stores a loaded list. A `total` of `null` means that the list must be loaded again. */
export const setHabitPlans = createAction(
  'HABIT_SET_PLANS',
  (status: PlanStatus, habits: Habit[], total: number | null) => ({ payload: { status, habits, total } }),
);
export const appendHabitPlans = createAction('HABIT_APPEND_PLANS', (status: PlanStatus, habits: Habit[]) => ({
  payload: { status, habits },
}));
export const habitPlansProgress = createAction('HABIT_PLANS_PROGRESS', (status: PlanStatus, inProgress: boolean) => ({
  payload: { status, inProgress },
}));
export const habitPlansLoadingMore = createAction(
  'HABIT_PLANS_LOADING_MORE',
  (status: PlanStatus, inLoadingMore: boolean) => ({ payload: { status, inLoadingMore } }),
);

export const updateCustomHabit = createAction('UPDATE_CUSTOM_HABIT', (customHabitInfo: Habit) => ({
  payload: { customHabitInfo },
}));
export const storeCustomTypeList = createAction('STORE_CUSTOM_TYPE_LIST', (customTypeList: HabitCustomType[]) => ({
  payload: { customTypeList },
}));
export const storeMasterTypeListByIDs = createAction(
  'STORE_MASTER_BY_IDS',
  (userID: number, masterTypeList: HabitCustomType[]) => ({ payload: { userID, masterTypeList } }),
);
export const resetCustomHabit = createAction('RESET_CUSTOM_HABIT');

const progress = (type: string) => createAction(type, (inProgress: boolean) => ({ payload: { inProgress } }));
export const masterHabitProgress = progress('MASTER_HABIT_PROGRESS');
export const previewHabitProgress = progress('HABIT_PREVIEW_PROGRESS');

/** Stores the loaded months of a habit's calendar. `key` is the result of `habitKey`. */
export const habitCalendarUpdate = createAction('HABIT_CALENDAR_UPDATE', (key: string, months: HabitMonths) => ({
  payload: { key, months },
}));
/** Stores for each month whether it is loading. */
export const habitCalendarInProgressUpdate = createAction(
  'HABIT_CALENDAR_IN_PROGRESS_UPDATE',
  (inProgressByMonths: Record<string, boolean>) => ({ payload: { inProgressByMonths } }),
);
/** Dispatched whenever a habit's calendar is opened. */
export const resetHabitCalendar = createAction('HABIT_CALENDAR_RESET');
