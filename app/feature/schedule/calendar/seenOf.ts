import type { RootState } from '@/core/store/state';
import { isItem } from '@/feature/schedule/calendar/days';
import type { ItemKey, SeenItem } from '@/feature/schedule/calendar/types';

/** The row that a user sees of an item: that of the calendar, or of the home, whose days can lie beyond the calendar's. */
export const findRow = ({ calendar, xolThingsTodo }: RootState, { id, type }: ItemKey) =>
  [...calendar.data, ...xolThingsTodo.xolThingsTodoData].flatMap(({ items }) => items).find(isItem(id, type));

/**
 * What a user has seen of an item that they move or delete. Links and graphs open some that have no row, and what was entered
 * here a moment ago isn't in the calendar yet.
 */
export const seenOf = (state: RootState, item: ItemKey, opened?: { status?: string }): SeenItem =>
  [findRow(state, item), opened].some((one) => one?.status === 'tracked') ? {} : { status: 'scheduled' };
