import { createAction } from '@/core/store/action';
import type { CalendarDay, CalendarRange } from '@/feature/schedule/calendar/types';

/** Loads what there is to do from one day to another. */
export const getThingsToDoAction = createAction(
  'GET_THINGS_TODO',
  ({ userid, startDate, endDate }: CalendarRange & { userid: number }) => ({ payload: { userid, startDate, endDate } }),
);
/** Sees to it that the calendar, and what was eaten, are there for a day that is looked at. */
export const loadDay = createAction('LOAD_THINGS_TODO_DAY', (date: string) => ({ payload: { date } }));

// Slice

/** Has the home show another day; none is today, also once midnight has passed. */
export const showDay = createAction<string | null>('SHOW_THINGS_TODO_DAY');
export const setXolThingsTodo = createAction('FETCH_THINGS_TODO', (data: CalendarDay[]) => ({ payload: { data } }));
export const toggleLoadingXolThingsToDo = createAction('SET_LOADING_XOL_THINGS_TODO', (inProgress: boolean) => ({
  payload: { inProgress },
}));
