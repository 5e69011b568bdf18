import { createAction } from '@/core/store/action';

/** Opens the day's entry, and makes it first when there is none. On several days empty entries are added. */
export const addBodyStats = createAction('ADD_BODY_STATS', (dates: string[]) => ({ payload: { dates } }));
export const openBodyStats = createAction('OPEN_BODY_STATS', (id: string, date: string) => ({ payload: { id, date } }));
