import type { RootState } from '@/core/store/state';
import { isItem } from '@/feature/schedule/calendar/days';
import type { ItemKey, SeenItem } from '@/feature/schedule/calendar/types';

/**
 * Finds the row of an item in the calendar or on the home screen. The home screen can show days that the calendar hasn't
 * loaded.
 */
export const findRow = ({ calendar, xolThingsTodo }: RootState, { id, type }: ItemKey) =>
  [...calendar.data, ...xolThingsTodo.xolThingsTodoData].flatMap(({ items }) => items).find(isItem(id, type));

/**
 * Returns the status that the user saw before they moved or deleted the item. Also checks the opened item, because an item from
 * a link or a graph may have no row, and results that were just entered may not be in the calendar yet.
 */
export const seenOf = (state: RootState, item: ItemKey, opened?: { status?: string }): SeenItem =>
  [findRow(state, item), opened].some((one) => one?.status === 'tracked') ? {} : { status: 'scheduled' };
