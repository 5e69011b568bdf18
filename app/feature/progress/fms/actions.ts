import type { ErrorType } from '@/core/requests/errorType';
import { createAction } from '@/core/store/action';
import type { FmsRecord, FmsType, OpenFMS } from '@/feature/progress/fms/types';
import type { CalendarItem, MoveItem, SeenItem } from '@/feature/schedule/calendar/types';

/** Plans movement screenings on these days. If `dates` is a single day that isn't in the future, the form opens as well. */
export const addFMS = createAction('ADD_FMS', (dates: string[]) => ({ payload: { dates } }));
export const openFMS = createAction(
  'OPEN_FMS',
  (id: number | string, date: string, more: Omit<OpenFMS, 'id' | 'date'> = {}) => ({
    payload: { ...more, id: String(id), date } as OpenFMS,
  }),
);
/** Saves the user's changes. `seen` is the record before the user edited it. */
export const saveFMS = createAction<FmsRecord & { seen: FmsRecord }>('SAVE_FMS');
/**
 * Moves a movement screening to another day. If the new day already has one, `existingItem` is that one, and the moved one
 * replaces it.
 */
export const moveFMS = createAction('MOVE_FMS', (item: MoveItem, existingItem?: CalendarItem) => ({
  payload: { item, existingItem },
}));
/**
 * Deletes a movement screening, unless somebody has changed it since the user saw it. `seen` is the record as the user saw it,
 * by default the one in the store. The calendar passes it, because it has already removed the record from the store.
 */
export const deleteFMS = createAction('DELETE_FMS', (id: number | string, seen?: SeenItem) => ({
  payload: { id, seen },
}));
/** Reloads a movement screening. */
export const updateFms = createAction('UPDATE_FMS', (id: number | string) => ({ payload: { id } }));
/** Changes the type of a planned movement screening, and of the client's next ones. */
export const updateFmsType = createAction('UPDATE_FMS_TYPE', (id: number, type: FmsType) => ({
  payload: { id, type },
}));

// The epics dispatch the following actions to change the store.
export const fms = createAction<FmsRecord>('FMS');
export const fmsFailed = createAction('FMS_FAILED', (id: number | string, error: ErrorType) => ({
  payload: { id, error },
}));
export const fmsRemoved = createAction('FMS_REMOVED', (id: number | string) => ({ payload: { id } }));
export const fmsInProgress = createAction('FMS_INPROGRESS', (id: number | string, inProgress: boolean) => ({
  payload: { id, inProgress },
}));
export const fmsLoading = createAction('FMS_LOADING', (id: number | string, isLoading: boolean) => ({
  payload: { id, isLoading },
}));
