import type { ProgramsAndPlans } from '@/common/programs/types';
import { createAction } from '@/core/store/action';
import type {
  CalendarDay,
  CalendarItemSource,
  CalendarItemType,
  CalendarRange,
  IndicatorPosition,
  ItemKey,
  ItemToMove,
  LatestItem,
  MoveItem,
} from '@/feature/schedule/calendar/types';

// Requests to the calendar

/** Reloads the days that the calendar shows. */
export const refreshCalendar = createAction('REFRESH_CALENDAR');
/** Reloads the calendar after a press of the user. Shows a message if there is no connection. */
export const refreshCalendarTap = createAction('REFRESH_CALENDAR_TAP');
/** Reloads the calendar, together with some earlier days. */
export const refreshUpCalendar = createAction('REFRESH_UP_CALENDAR');
/** Reloads the calendar, together with some later days. */
export const refreshDownCalendar = createAction('REFRESH_DOWN_CALENDAR');

type RangeToLoad = CalendarRange & { indicatorPosition: IndicatorPosition; isFullRefresh?: boolean };
export const calendarUpdateByRange = createAction(
  'CALENDAR_UPDATE_RANGE',
  ({ isFullRefresh = false, ...range }: RangeToLoad) => ({ payload: { ...range, isFullRefresh } }),
);
export const getFitnessCalendar = createAction<
  CalendarRange & { indicatorPosition: IndicatorPosition; programsAndPlans: ProgramsAndPlans }
>('CALENDAR_GET_FITNESS_CALENDAR');

/** Removes an item from the loaded days. Doesn't delete it on the server: the epics for this type of item do that. */
export const removeCalendarItem = createAction(
  'REMOVE_CALENDAR_ITEM',
  (id: number | string, type: ItemKey['type']) => ({ payload: { id, type } }),
);
/** Puts an item that couldn't be deleted back on its day. */
export const restoreCalendarItem = createAction('RESTORE_CALENDAR_ITEM', ({ id, type }: ItemKey) => ({
  payload: { id, type },
}));
/**
 * Reports the current data of an opened item, or `null` if the item no longer exists. If the calendar or the home screen shows
 * older data, they reload.
 */
export const calendarItemRead = createAction(
  'CALENDAR_ITEM_READ',
  ({ id, type }: ItemKey, latest: LatestItem | null) => ({
    payload: { id, type, latest },
  }),
);
/**
 * Shows an accepted change in the calendar and on the home screen before they are reloaded: an appointment's new time, or `null`
 * for a deleted item. `isForAll` is false if only the selected user has cancelled. The item then stays in the calendars of others.
 */
export const showItemChange = createAction(
  'SHOW_ITEM_CHANGE',
  (key: ItemKey, latest: LatestItem | null, isForAll = latest !== null) => ({ payload: { key, latest, isForAll } }),
);
/** Dispatched if the calendar couldn't be loaded, because it and the home screen may then show outdated data. */
export const calendarLoadFailed = createAction('CALENDAR_LOAD_FAILED');
/** Deletes an item if the user is allowed to. */
export const removeCalendarItemWithDaily = createAction(
  'REMOVE_CALENDAR_ITEM_WITH_DAILY',
  (id: number | string, type: CalendarItemType, date: string, removeFrom: CalendarItemSource) => ({
    payload: { id, type, date, removeFrom },
  }),
);
/** Marks an item as done, or opens it if the user has to enter results first. */
export const completeCalendarItem = createAction(
  'COMPLETE_CALENDAR_ITEM',
  (id: number | string, type: CalendarItemType, date: string) => ({ payload: { id, type, date } }),
);

/** Moves an item to another day. Asks for a confirmation if it would replace another item. */
export const moveItem = createAction('MOVE_ITEM', (item: MoveItem) => ({ payload: item }));
/** Moves an item within the loaded days. Doesn't move it on the server: the epics for this type of item do that. */
export const calendarMove = createAction<ItemToMove & { newDate: string }>('MOVE_CALENDAR_ITEM');

// Changes of the slice

/** Stores the loaded days. `loadedFor` is the id of the user they belong to. */
export const calendarData = createAction(
  'CALENDAR_DATA',
  (data: CalendarDay[], startDate: string, endDate: string, loadedFor?: number) => ({
    payload: { data, startDate, endDate, loadedFor },
  }),
);
export const toggleIndicatorAction = createAction('TOGGLE_LOADING_INDICATOR', (isLoading: boolean) => ({
  payload: { isLoading },
}));
export const toggleIndicatorUp = createAction('TOGGLE_LOADING_INDICATOR_UP', (isLoadingUp: boolean) => ({
  payload: { isLoadingUp },
}));
export const toggleIndicatorDown = createAction('TOGGLE_LOADING_INDICATOR_DOWN', (isLoadingDown: boolean) => ({
  payload: { isLoadingDown },
}));
/** Renders the list again from the loaded days, so that a dragged row returns to its place. */
export const calendarForceUpdate = createAction('CALENDAR_FORCE_UPDATE');
