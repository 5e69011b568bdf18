import type { ErrorType } from '@/core/requests/errorType';
import { createAction } from '@/core/store/action';
import type { FmsRecord, FmsType, OpenFMS } from '@/feature/progress/fms/types';
import type { CalendarItem, MoveItem, SeenItem } from '@/feature/schedule/calendar/types';

/** Plans movement screens for these days. That of a single day that has come is opened to be filled in. */
export const addFMS = createAction('ADD_FMS', (dates: string[]) => ({ payload: { dates } }));
export const openFMS = createAction(
  'OPEN_FMS',
  (id: number | string, date: string, more: Omit<OpenFMS, 'id' | 'date'> = {}) => ({
    payload: { ...more, id: String(id), date } as OpenFMS,
  }),
);
/** Saves what has been changed of the record that was `seen`. */
export const saveFMS = createAction<FmsRecord & { seen: FmsRecord }>('SAVE_FMS');
/** `existingItem` gives way on the new day. */
export const moveFMS = createAction('MOVE_FMS', (item: MoveItem, existingItem?: CalendarItem) => ({
  payload: { item, existingItem },
}));
/** The calendar has taken the movement screen out already, so it says what its user has `seen`. */
export const deleteFMS = createAction('DELETE_FMS', (id: number | string, seen?: SeenItem) => ({
  payload: { id, seen },
}));
/** Reads a movement screen anew. */
export const updateFms = createAction('UPDATE_FMS', (id: number | string) => ({ payload: { id } }));
/** Changes the kind of a planned movement screen, and with it that of the client's next ones. */
export const updateFmsType = createAction('UPDATE_FMS_TYPE', (id: number, type: FmsType) => ({
  payload: { id, type },
}));

// What the epics tell the slice
export const fms = createAction<FmsRecord>('FMS');
export const fmsFailed = createAction('FMS_FAILED', (id: number | string, error: ErrorType) => ({
  payload: { id, error },
}));
export const fmsRemoved = createAction('FMS_REMOVED', (id: number | string) => ({ payload: { id } }));
export const fmsInProgress = createAction('FMS_INPROGRESS', (inProgress: boolean) => ({ payload: { inProgress } }));
