import { createAction } from '@/core/store/action';

/** Another day has begun. `before` is what was today until now: who keeps it as "today" goes on to the new one. */
export const dayChanged = createAction('DAY_CHANGED', (today: string, before: string) => ({
  payload: { today, before },
}));
