import { createAction } from '@/core/store/action';

export const openCardio = createAction('OPEN_CARDIO', (id: string, date: string) => ({ payload: { id, date } }));
