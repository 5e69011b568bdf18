import { createAction } from '@/core/store/action';

/** Opens the photos of a day, taken or planned. */
export const openPhoto = createAction('OPEN_PHOTO', (id: string, date: string, type: string) => ({
  payload: { id, date, type },
}));
