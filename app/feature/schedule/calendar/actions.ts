import type { ProgramsAndPlans } from '@/common/programs/types';
import { createAction } from '@/core/store/action';
import type {
  CalendarDay,
  CalendarItemSource,
  CalendarItemType,
  CalendarRange,
  IndicatorPosition,
  ItemKey,
  ItemNews,
  ItemToMove,
  MoveItem,
} from '@/feature/schedule/calendar/types';

// What the calendar is asked to do

/** Loads the days that the calendar shows anew. */
export const refreshCalendar = createAction('REFRESH_CALENDAR');
/** The same, when the user asks for it: they are told when there is no connection. */
export const refreshCalendarTap = createAction('REFRESH_CALENDAR_TAP');
/** Loads earlier days too. */
export const refreshUpCalendar = createAction('REFRESH_UP_CALENDAR');
/** Loads later days too. */
export const refreshDownCalendar = createAction('REFRESH_DOWN_CALENDAR');

type RangeToLoad = CalendarRange & { indicatorPosition: IndicatorPosition; isFullRefresh?: boolean };
export const calendarUpdateByRange = createAction(
  'CALENDAR_UPDATE_RANGE',
  ({ isFullRefresh = false, ...range }: RangeToLoad) => ({ payload: { ...range, isFullRefresh } }),
);
export const getFitnessCalendar = createAction<
  CalendarRange & { indicatorPosition: IndicatorPosition; programsAndPlans: ProgramsAndPlans }
>('CALENDAR_GET_FITNESS_CALENDAR');

/** Takes an item out of the loaded days. Its feature deletes it on the server. */
export const removeCalendarItem = createAction(
  'REMOVE_CALENDAR_ITEM',
  (id: number | string, type: ItemKey['type']) => ({ payload: { id, type } }),
);
/** Gives an item that couldn't be deleted back to the day that it was taken out of. */
export const restoreCalendarItem = createAction('RESTORE_CALENDAR_ITEM', ({ id, type }: ItemKey) => ({
  payload: { id, type },
}));
/**
 * Tells what was read of an item that was opened, or that it is gone. Where the calendar and the home show something else,
 * they follow.
 */
export const calendarItemRead = createAction('CALENDAR_ITEM_READ', ({ id, type }: ItemKey, news: ItemNews | null) => ({
  payload: { id, type, news },
}));
/** Deletes an item, if the user may. */
export const removeCalendarItemWithDaily = createAction(
  'REMOVE_CALENDAR_ITEM_WITH_DAILY',
  (id: number | string, type: CalendarItemType, date: string, removeFrom: CalendarItemSource) => ({
    payload: { id, type, date, removeFrom },
  }),
);
/** Marks an item as done, or opens it where the user has something to fill in first. */
export const completeCalendarItem = createAction(
  'COMPLETE_CALENDAR_ITEM',
  (id: number | string, type: CalendarItemType, date: string) => ({ payload: { id, type, date } }),
);

/** Moves an item to another day, after asking where it would take the place of another one. */
export const moveItem = createAction('MOVE_ITEM', (item: MoveItem) => ({ payload: item }));
/** Moves an item within the loaded days. Its feature moves it on the server. */
export const calendarMove = createAction<ItemToMove & { newDate: string }>('MOVE_CALENDAR_ITEM');

// What changes the slice

/** Days that were loaded come with whose they are. */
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
/** Draws the list again from the loaded days: a row that was dragged goes back to its place. */
export const calendarForceUpdate = createAction('CALENDAR_FORCE_UPDATE');
