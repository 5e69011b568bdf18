import { createAction } from '@/core/store/action';

/** Opens a movement screen. */
export const openFMS = createAction('OPEN_FMS', (id: string, date: string) => ({ payload: { id, date } }));
