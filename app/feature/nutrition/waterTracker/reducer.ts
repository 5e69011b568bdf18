import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import {
  setWaterTrackerData,
  setWaterTrackerDay,
  setWaterTrackerLoading,
} from '@/feature/nutrition/waterTracker/actions';
import type { WaterTrackerState } from '@/feature/nutrition/waterTracker/types';

const initial: WaterTrackerState = { isLoading: false, daysByUser: {}, daysDetailsByUser: {} };

export const persist: SlicePersistence<WaterTrackerState> = { whitelist: ['daysByUser', 'daysDetailsByUser'] };

export const waterTrackerReducer = createReducer(initial, (on) => {
  on.addCase(setWaterTrackerData, ({ daysByUser }, { payload: { userId, lastLoggedEntryAmount, waterDays } }) => {
    daysByUser[userId] = {
      lastLoggedEntryAmount,
      waterDays: {
        ...daysByUser[userId]?.waterDays,
        ...Object.fromEntries(waterDays.map((day) => [day.date, day])),
      },
    };
  })
    .addCase(setWaterTrackerDay, ({ daysByUser, daysDetailsByUser }, { payload }) => {
      const { userId, lastLoggedEntryAmount, waterDayId, date, total, entries } = payload;
      const waterDays = { ...daysByUser[userId]?.waterDays, [date]: { waterDayId, date, total } };
      daysByUser[userId] = { lastLoggedEntryAmount, waterDays };
      daysDetailsByUser[userId] = { ...daysDetailsByUser[userId], [date]: { waterDayId, date, entries } };
    })
    .addCase(setWaterTrackerLoading, (state, { payload }) => {
      state.isLoading = payload;
    });
});
