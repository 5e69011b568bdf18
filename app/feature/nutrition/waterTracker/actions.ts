import { createAction } from '@/core/store/action';
import type { WaterDay, WaterEntry } from '@/feature/nutrition/waterTracker/types';

export const WaterTrackerRefresh = { up: 'up', down: 'down' } as const;
export type WaterTrackerRefresh = keyof typeof WaterTrackerRefresh;

export const openWaterIntakeScreen = createAction<{ date: string }>('WATER_TRACKER_OPEN_INTAKE_SCREEN');
export const fetchWaterTrackerDay = createAction<{ date: string }>('WATER_TRACKER_FETCH_DAY');
/** Reloads the water of the day that the home screen shows. */
export const refreshWaterTrackerDashboard = createAction(
  'WATER_TRACKER_REFRESH_DASHBOARD',
  (direction?: WaterTrackerRefresh) => ({ payload: { direction } }),
);

/** If `isLeaving` is true, the screen closes after the change is saved. */
type Saved = { date: string; isLeaving?: boolean };
export const waterTrackerAdd = createAction<Saved & { amount: number; entryTime: string }>('WATER_TRACKER_ADD');
/** `seen` are the entries before the user's changes. */
export const waterTrackerUpdateDay = createAction<Saved & { entries: WaterEntry[]; seen: WaterEntry[] }>(
  'WATER_TRACKER_UPDATE_DAY',
);

type LastLogged = { userId: number; lastLoggedEntryAmount?: number };
export const setWaterTrackerData = createAction<LastLogged & { waterDays: WaterDay[] }>(
  'waterTracker/setWaterTrackerData',
);
export const setWaterTrackerDay = createAction<LastLogged & WaterDay & { entries: WaterEntry[] }>(
  'waterTracker/setWaterTrackerDay',
);
export const setWaterTrackerLoading = createAction<boolean>('waterTracker/setWaterTrackerLoading');
