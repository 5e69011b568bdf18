import { createAction } from '@/core/store/action';

/** Opens what a habit asks for on one day. */
export const openPreviewHabit = createAction('HABIT_OPEN_PREVIEW', (id: string, date: string) => ({
  payload: { id, date },
}));
/** Takes one day out of a habit. */
export const deleteDailyHabitItem = createAction('HABIT_DELETE_DAILY_ITEM', (dailyItemID: number | string) => ({
  payload: { dailyItemID },
}));
/** The habit was kept on this day. */
export const completeHabit = createAction('COMPLETE_HABIT', (dailyItemID: number | string) => ({
  payload: { dailyItemID },
}));
