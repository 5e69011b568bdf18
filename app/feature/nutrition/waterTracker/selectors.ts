import * as Group from '@/common/group/selectors';
import { getToday } from '@/common/today/selectors';
import * as User from '@/common/user/selectors';
import type { RootState } from '@/core/store/state';
import type { WaterEntry } from '@/feature/nutrition/waterTracker/types';
import type { WaterUnit } from '@/feature/nutrition/waterTracker/waterAmounts';

const noEntries: WaterEntry[] = [];

export const getWaterTrackerLastLogged =
  (userID: number) =>
  ({ waterTracker }: RootState) =>
    waterTracker.daysByUser[userID]?.lastLoggedEntryAmount;
export const getTotalDailyWaterIntake =
  (userID: number, date: string) =>
  ({ waterTracker }: RootState) =>
    // The animation of the total accepts only a number, and the server may send a text.
    Number(waterTracker.daysByUser[userID]?.waterDays[date]?.total ?? 0);
/**
 * Whether the total of a day is known. The server's list always covers today, but leaves out days without water. So if today is
 * missing, its total is 0. The total of any other missing day is unknown.
 */
export const isWaterTotalKnown = (userID: number, date: string) => (state: RootState) => {
  const days = state.waterTracker.daysByUser[userID]?.waterDays;
  return days !== undefined && (date === getToday(state) || days[date] !== undefined);
};
export const getWaterEntries =
  (userID: number, date: string) =>
  ({ waterTracker }: RootState) =>
    waterTracker.daysDetailsByUser[userID]?.[date]?.entries ?? noEntries;
export const isWaterDayKnown =
  (userID: number, date: string) =>
  ({ waterTracker }: RootState) =>
    waterTracker.daysDetailsByUser[userID]?.[date] !== undefined;
export const isWaterTrackerLoading = ({ waterTracker }: RootState) => waterTracker.isLoading;

/** Whether the business has the water tracker and shows it to its clients. */
export const isWaterTrackerEnabled = (state: RootState) => {
  const { addons, permission } = Group.settings(state) ?? {};
  return addons?.nutrition?.waterTrackerEnabled === true && permission?.waterTrackerDisplayEnabled === true;
};

export const getWaterUnit = (state: RootState): WaterUnit => (User.profile(state).waterUnit === 'oz' ? 'oz' : 'ml');
