import type { ErrorType } from '@/core/requests/errorType';
import { createAction } from '@/core/store/action';
import type { BodyStatEntry, BodyStatsToSave, OpenBodyStats } from '@/feature/progress/bodyStats/types';
import type { CalendarItem, MoveItem, SeenItem } from '@/feature/schedule/calendar/types';

/** Opens the form for a single day that has come. On other days empty entries are planned. */
export const addBodyStats = createAction('ADD_BODY_STATS', (dates: string[]) => ({ payload: { dates } }));
/** Opens the form for a day's entry, which is made first when there is none. */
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
/** `existingItem` gives way on the new day. */
export const moveBodyStats = createAction('MOVE_BODY_STATS', (item: MoveItem, existingItem?: CalendarItem) => ({
  payload: { item, existingItem },
}));
/** The calendar has taken the entry out already, so it says what its user has `seen`. */
export const deleteBodyStats = createAction(
  'DELETE_BODY_STATS',
  (id: number | string, date: string, seen?: SeenItem) => ({ payload: { id, date, seen } }),
);
/** Reads an entry anew. */
export const updateBodyStatsByID = createAction('UPDATE_BODY_STATS_BY_ID', (id: string) => ({ payload: { id } }));

// What the epics tell the slice
export const bodyStat = createAction<BodyStatEntry>('BODY_STAT');
export const bodyStatDeleted = createAction('BODY_STAT_DELETED', (id: number | string) => ({ payload: { id } }));
export const storeBodyStatError = createAction('STORE_BODYSTAT_ERROR', (id: string, error: ErrorType) => ({
  payload: { id, error },
}));
export const showActivityIndicator = createAction('BODYSTATS_PROGRESS', (inProgress: boolean) => ({
  payload: { inProgress },
}));
