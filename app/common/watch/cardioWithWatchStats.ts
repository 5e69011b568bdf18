import { AppleWatchModule } from '@/common/watch/watchStats';
import type { WatchStatsMessage } from '@/platform/watch/types';

const toText = (value: number | null) => (value === null ? null : String(value));

/** Adds the watch's measurements to a cardio entry. Converts them to strings, like the entry's other values. */
export const cardioWithWatchStats = <Entry extends object>(entry: Entry, message?: WatchStatsMessage) => {
  if (!message) return entry;
  const { activeCalories, calories, avgHeartRate, maxHeartRate } = AppleWatchModule.getStatsData(message);
  return {
    ...entry,
    activeCalories: toText(activeCalories),
    calories: toText(calories),
    avgHeartRate: toText(avgHeartRate),
    maxHeartRate: toText(maxHeartRate),
  };
};
