import { createAction } from '@/core/store/action';
import type { CalendarDay, CalendarRange } from '@/feature/schedule/calendar/types';

/** Loads the items of a date range, so that the home screen's row of days can mark the days that have items. */
export const getThingsToDoAction = createAction(
  'GET_THINGS_TODO',
  ({ userid, startDate, endDate }: CalendarRange & { userid: number }) => ({ payload: { userid, startDate, endDate } }),
);
/** Makes sure that the calendar and the nutrition data of this day are loaded. */
export const loadDay = createAction('LOAD_THINGS_TODO_DAY', (date: string) => ({ payload: { date } }));

// Changes of the slice

/** Sets the day that the home screen shows. `null` means the current day, also after midnight. */
export const showDay = createAction<string | null>('SHOW_THINGS_TODO_DAY');
export const setXolThingsTodo = createAction('FETCH_THINGS_TODO', (data: CalendarDay[]) => ({ payload: { data } }));
export const toggleLoadingXolThingsToDo = createAction('SET_LOADING_XOL_THINGS_TODO', (inProgress: boolean) => ({
  payload: { inProgress },
}));
