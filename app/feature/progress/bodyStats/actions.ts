import type { ErrorType } from '@/core/requests/errorType';
import { createAction } from '@/core/store/action';
import type { BodyStatEntry, BodyStatsToSave, OpenBodyStats } from '@/feature/progress/bodyStats/types';
import type { CalendarItem, MoveItem, SeenItem } from '@/feature/schedule/calendar/types';

/** Opens the form if `dates` is a single day that isn't in the future. Otherwise plans an empty entry on each day. */
export const addBodyStats = createAction('ADD_BODY_STATS', (dates: string[]) => ({ payload: { dates } }));
/** Opens the form for a day's entry. Creates the entry first if the day has none. */
export const checkDateForBodystats = createAction('CHECK_BODY_STATS_BY_DATE', (date: string) => ({
  payload: { date },
}));
export const openBodyStats = createAction(
  'OPEN_BODY_STATS',
  (id: number | string, date: string, more: Omit<OpenBodyStats, 'id' | 'date'> = {}) => ({
    payload: { ...more, id: String(id), date } as OpenBodyStats,
  }),
);
export const saveBodyStats = createAction<BodyStatsToSave>('SAVE_BODY_STATS');
/**
 * Moves an entry to another day. If the new day already has an entry, `existingItem` is that entry, and the moved one replaces
 * it.
 */
export const moveBodyStats = createAction('MOVE_BODY_STATS', (item: MoveItem, existingItem?: CalendarItem) => ({
  payload: { item, existingItem },
}));
/**
 * Deletes an entry, unless somebody has changed it since the user saw it. `seen` is the entry as the user saw it, by default
 * the one in the store. The calendar passes it, because it has already removed the entry from the store.
 */
export const deleteBodyStats = createAction(
  'DELETE_BODY_STATS',
  (id: number | string, date: string, seen?: SeenItem) => ({ payload: { id, date, seen } }),
);
/** Reloads a day's entry. */
export const updateBodyStatsByID = createAction('UPDATE_BODY_STATS_BY_ID', (id: string) => ({ payload: { id } }));

// The epics dispatch the following actions to change the store.
export const bodyStat = createAction<BodyStatEntry>('BODY_STAT');
export const bodyStatDeleted = createAction('BODY_STAT_DELETED', (id: number | string) => ({ payload: { id } }));
export const storeBodyStatError = createAction('STORE_BODYSTAT_ERROR', (id: string, error: ErrorType) => ({
  payload: { id, error },
}));
export const showActivityIndicator = createAction('BODYSTATS_PROGRESS', (inProgress: boolean) => ({
  payload: { inProgress },
}));
