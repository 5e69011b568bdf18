import type { BrokenRecord, TargetDetail, WorkoutStatus } from '@/common/workouts/types';
import type { ErrorType } from '@/core/requests/errorType';
import { createAction } from '@/core/store/action';
import type { MoveItem } from '@/feature/schedule/calendar/types';
import {
  type CardioDuration,
  type CardioInput,
  type CardioMilestone,
  type CardioStats,
  type DailyCardio,
  noStats,
  type SeenCardio,
} from '@/feature/training/cardio/types';

// Actions that the screens dispatch. An id from a calendar row or from a route is a string.

/** Opens an activity. A push notification passes the id of the client but no date. */
export const openCardio = createAction(
  'OPEN_CARDIO',
  (id: number | string, date?: string | null, clientID?: number) => ({ payload: { id, date, clientID } }),
);
export const closeCardio = createAction('CLOSE_CARDIO');
/** Loads an activity. If `userID` is given, loads it only if this client is still selected. */
export const updateCardio = createAction('UPDATE_CARDIO', (id: number | string, userID?: number) => ({
  payload: { id, userID },
}));
/**
 * Adds an activity to the given days. If there is only one day and it isn't in the future, then also opens the activity
 * or, with `markAsComplete`, the form for its results.
 */
export const addCardio = createAction(
  'ADD_CARDIO',
  (dates: string[], exerciseId: number, targetDetail?: TargetDetail, markAsComplete = false) => ({
    payload: { dates, exerciseId, targetDetail, markAsComplete },
  }),
);
export const moveCardio = createAction('MOVE_CARDIO', (item: MoveItem) => ({ payload: { item } }));
/**
 * Deletes an activity. `seen` is what the user has seen of it. If the server has results that the user hasn't seen, the
 * activity isn't deleted.
 */
export const deleteCardio = createAction(
  'DELETE_CARDIO',
  (id: number | string, seen: SeenCardio = { status: 'scheduled' }) => ({ payload: { id, seen } }),
);

type StatusChange = { status: 'scheduled' | 'tracked' } & { [Name in keyof CardioStats]?: null };
/** Marks an activity as done or as planned. */
export const changeStatus = createAction('CHANGE_STATUS', (id: number | string, data: StatusChange) => ({
  payload: { id, data },
}));
/** Marks an activity as planned, and removes its results. */
export const revertToScheduled = (id: number | string) => changeStatus(id, { status: 'scheduled', ...noStats });
export const updateTargetDetail = createAction(
  'UPDATE_CARDIO_TARGET_DETAIL',
  (id: number | string, data: TargetDetail) => ({ payload: { id, data } }),
);

/** Opens the stopwatch of an activity. The screen shows `date` as its title. */
export const startWorkout = createAction(
  'START_WORKOUT',
  (id: number | string, date: string, status: WorkoutStatus) => ({ payload: { id, date, status } }),
);
export const cardioTrackerEnded = createAction(
  'CARDIO_TRACKER_ENDED',
  (id: number | string, durationData: CardioDuration) => ({ payload: { id, durationData } }),
);
/**
 * Closes the stopwatch on the phone, because the user has ended the activity on the watch. The watch saves the activity itself.
 */
export const closeCardioFromWatch = createAction('CLOSE_CARDIO_FROM_WATCH');

export const saveInputData = createAction('SAVE_INPUT_DATA', (id: number | string, data: CardioInput) => ({
  payload: { id, data },
}));
/** Completes the save of an activity, after the user has seen the summary with new records and milestones. */
export const postSave = createAction('POST_CARDIO_SAVE', (id: number, userID?: number) => ({
  payload: { id, userID },
}));
export const closeSummary = createAction('CLOSE_SUMMARY');

// Actions that change the cardio state in the store

export const addCardioEntry = createAction<DailyCardio>('ADD_CARDIO_ENTRY');
export const deleteCardioEntry = createAction('DELETE_CARDIO_ENTRY', (id: number) => ({ payload: { id } }));
export const handleProgress = createAction('HANDLE_PROGRESS', (id: number | string, inProgress: boolean) => ({
  payload: { id: Number(id), inProgress },
}));
export const cardioLoading = createAction('CARDIO_LOADING', (id: number | string, isLoading: boolean) => ({
  payload: { id: Number(id), isLoading },
}));
/** Stores why the activity couldn't be loaded. Without `error`, removes the stored reason. */
export const storeCardioError = createAction('STORE_CARDIO_ERROR', (id: number | string, error?: ErrorType) => ({
  payload: { id: Number(id), error },
}));
export const brokenRecord = createAction<BrokenRecord>('BROKEN_RECORD');
export const cardioMilestone = createAction('CARDIO_MILESTONE', (data?: CardioMilestone) => ({ payload: { data } }));
export const removeRecords = createAction('REMOVE_RECORDS');
export const toggleSummary = createAction<boolean>('TOGGLE_SUMMARY');
export const storeLastCardioActivities = createAction('STORE_LAST_CARDIO_ACTIVITIES', (lastCardioActivity: number) => ({
  payload: { lastCardioActivity },
}));
