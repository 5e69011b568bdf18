import { mapEntries } from '@/core/persistence/mapEntries';
import { pickNewest, putLast } from '@/core/persistence/newest';
import type { SlicePersistence } from '@/core/persistence/types';
import { createReducer } from '@/core/store/reducer';
import {
  setWaterTrackerData,
  setWaterTrackerDay,
  setWaterTrackerLoading,
} from '@/feature/nutrition/waterTracker/actions';
import type { WaterDay, WaterEntries, WaterTrackerState } from '@/feature/nutrition/waterTracker/types';

const initial: WaterTrackerState = { isLoading: false, daysByUser: {}, daysDetailsByUser: {} };

const KEPT_DAYS = 14;

/** Stored, so that the home screen can show today's amount right after a restart. */
export const persist: SlicePersistence<WaterTrackerState> = {
  copy: 'early',
  whitelist: ['daysByUser', 'daysDetailsByUser'],
  transforms: [
    {
      branches: ['daysByUser'],
      onPersist: (users: WaterTrackerState['daysByUser']) =>
        mapEntries(users, (user) => user && { ...user, waterDays: pickNewest(user.waterDays, KEPT_DAYS) }),
    },
    {
      branches: ['daysDetailsByUser'],
      onPersist: (users: WaterTrackerState['daysDetailsByUser']) =>
        mapEntries(users, (days) => days && pickNewest(days, KEPT_DAYS)),
    },
  ],
};

export const waterTrackerReducer = createReducer(initial, (on) => {
  on.addCase(setWaterTrackerData, ({ daysByUser }, { payload: { userId, lastLoggedEntryAmount, waterDays } }) => {
    const days = { ...daysByUser[userId]?.waterDays };
    for (const day of waterDays) putLast(days, day.date, day);
    daysByUser[userId] = { lastLoggedEntryAmount, waterDays: days };
  })
    .addCase(setWaterTrackerDay, ({ daysByUser, daysDetailsByUser }, { payload }) => {
      const { userId, lastLoggedEntryAmount, waterDayId, date, total, entries } = payload;
      const waterDays = { ...daysByUser[userId]?.waterDays };
      const details = { ...daysDetailsByUser[userId] };
      putLast<WaterDay>(waterDays, date, { waterDayId, date, total });
      putLast<WaterEntries>(details, date, { waterDayId, date, entries });
      daysByUser[userId] = { lastLoggedEntryAmount, waterDays };
      daysDetailsByUser[userId] = details;
    })
    .addCase(setWaterTrackerLoading, (state, { payload }) => {
      state.isLoading = payload;
    });
});
