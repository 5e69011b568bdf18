import { createAction } from '@/core/store/action';

/** Reads anew what was drunk on the days that the home shows. */
export const refreshWaterTrackerDashboard = createAction(
  'WATER_TRACKER_REFRESH_DASHBOARD',
  (direction?: 'up' | 'down') => ({ payload: { direction } }),
);
