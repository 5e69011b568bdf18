import { createAction } from '@/core/store/action';

/** Somebody has counted down from so many seconds. */
export const saveUsedTime = createAction<{ time: number; userId: number }>('SAVE_USED_TIME');

export const saveTime = createAction<{ timerName: string; elapsedTime: number; interval: number; timestamp: number }>(
  'SAVE_TIME',
);
