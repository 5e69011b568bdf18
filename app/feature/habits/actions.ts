import { createAction } from '@/core/store/action';

/** Opens what a habit asks for on one day. */
export const openPreviewHabit = createAction('HABIT_OPEN_PREVIEW', (id: string, date: string) => ({
  payload: { id, date },
}));
