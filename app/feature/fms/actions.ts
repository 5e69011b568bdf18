import { createAction } from '@/core/store/action';
import type { MoveItem } from '@/feature/calendar/types';

/** Plans movement screens for these days. That of a single day that has come is opened. */
export const addFMS = createAction('ADD_FMS', (dates: string[]) => ({ payload: { dates } }));
/** Opens a movement screen. */
export const openFMS = createAction('OPEN_FMS', (id: string, date: string) => ({ payload: { id, date } }));
export const moveFMS = createAction<MoveItem>('MOVE_FMS');
export const deleteFMS = createAction('DELETE_FMS', (id: number | string) => ({ payload: { id } }));
