import { createAction } from '@/core/store/action';
import type { MoveItem } from '@/feature/calendar/types';

/** Loads the days that the calendar shows anew. */
export const refreshCalendar = createAction('REFRESH_CALENDAR');

/** Moves an item to another day, after asking where it would take the place of another one. */
export const moveItem = createAction('MOVE_ITEM', (item: MoveItem) => ({ payload: item }));
