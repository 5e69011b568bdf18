import { createAction } from '@/core/store/action';

/** Dispatched when a user has used a countdown of this length, in seconds. */
export const saveUsedTime = createAction<{ time: number; userId: number }>('SAVE_USED_TIME');

export const saveTime = createAction<{ timerName: string; elapsedTime: number; interval: number; timestamp: number }>(
  'SAVE_TIME',
);
