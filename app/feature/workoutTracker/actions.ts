import { createAction } from '@/core/store/action';

type WorkoutToOpen = { id: string; qlUsageInfo?: { from: string } };

/** Opens a workout that is planned for a day, or was done on it. */
export const openDailyWorkout = createAction<WorkoutToOpen>('OPEN_DAILY_WORKOUT');
