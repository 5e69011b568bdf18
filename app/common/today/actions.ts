import { createAction } from '@/core/store/action';

/** A new day has begun. A reducer that stores the current day must replace `before`, the previous day, with `today`. */
export const dayChanged = createAction('DAY_CHANGED', (today: string, before: string) => ({
  payload: { today, before },
}));
