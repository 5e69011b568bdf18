import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { people } from '@/common/testing/people';
import type { WaterEntry } from '@/feature/nutrition/waterTracker/types';
import type { Business, Seed } from '../business';
import { lot, pick } from './form';

export type KeptWaterDay = { waterDayId: number; entries: WaterEntry[] };

declare module '../business' {
  interface Business {
    /** The water intake by user id and date. */
    water: Record<number, Record<string, KeptWaterDay | undefined> | undefined>;
    nextWaterID: number;
  }
}

/** Returns a day's record. Creates it if needed. */
export const waterDayOf = (business: Business, userID: number, date: string): KeptWaterDay => {
  business.water[userID] ??= {};
  const days = business.water[userID];
  days[date] ??= { waterDayId: ++business.nextWaterID, entries: [] };
  return days[date];
};

const TIMES = ['07:10:00', '09:45:00', '12:20:00', '15:05:00', '17:40:00', '19:30:00', '21:00:00'];
const GLASSES = [200, 250, 250, 300, 330, 500];

export const seedWaterTracker: Seed = (business) => {
  business.water = {};
  business.nextWaterID = 0;
  for (const { profile } of [people.fullClient, people.basicClient]) {
    for (let daysAgo = 60; daysAgo >= 0; daysAgo--) {
      const chance = profile.id * 1000 + daysAgo;
      // Some days have no entries, and today has only two.
      if (daysAgo && lot(chance) < 0.15) continue;
      const times = daysAgo ? TIMES.filter((_, index) => lot(chance, index) < 0.85) : TIMES.slice(0, 2);
      const { entries } = waterDayOf(business, profile.id, getAPIFormattedDate(dayjs().subtract(daysAgo, 'day')));
      for (const [index, entryTime] of times.entries()) {
        entries.push({ waterEntryId: ++business.nextWaterID, entryTime, amount: pick(GLASSES, chance, index) });
      }
    }
  }
};
