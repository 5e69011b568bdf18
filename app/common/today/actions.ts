import { createAction } from '@/core/store/action';

/** A new day has begun. `before` is the previous day: a reducer that stores it as "today" replaces it with the new one. */
export const dayChanged = createAction('DAY_CHANGED', (today: string, before: string) => ({
  payload: { today, before },
}));
