import { createAction } from '@/core/store/action';
import type { MoveItem } from '@/feature/calendar/types';

/** Opens the day's entry, and makes it first when there is none. On several days empty entries are added. */
export const addBodyStats = createAction('ADD_BODY_STATS', (dates: string[]) => ({ payload: { dates } }));
export const openBodyStats = createAction('OPEN_BODY_STATS', (id: string, date: string) => ({ payload: { id, date } }));
export const moveBodyStats = createAction('MOVE_BODY_STATS', (item: MoveItem) => ({ payload: { ...item } }));
export const deleteBodyStats = createAction('DELETE_BODY_STATS', (id: number | string, date: string) => ({
  payload: { id, date },
}));
