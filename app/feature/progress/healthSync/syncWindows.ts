import { convertToUtc } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { daysBetween } from '@/common/dates/timeHelpers';
import type { SyncWindow } from '@/feature/progress/healthSync/types';

/** The maximum number of days to go back. */
const MAX_QUERY_RANGE_DAYS = 14;

const since = (days: number): SyncWindow => ({
  startDate: convertToUtc(dayjs().startOf('day').subtract(days, 'day')),
  endDate: convertToUtc(dayjs().endOf('day')),
});

/** Returns the longest range that is ever read, in UTC. */
export const getStartAndEndDate = () => since(MAX_QUERY_RANGE_DAYS);

/**
 * Returns the range of workouts to read. It includes the day before the last sync, because a watch may send workouts late.
 * `lastSyncDate` is in UTC.
 */
export const getStartAndEndDateForWorkouts = (lastSyncDate?: string) => {
  const last = lastSyncDate ? dayjs.utc(lastSyncDate).local() : dayjs();
  // If the phone's clock was set back, the last sync seems to be in the future. Then count no days since that sync.
  const away = Math.max(0, daysBetween(last, dayjs()));
  return since(Math.min(away + 1, MAX_QUERY_RANGE_DAYS));
};

/** Returns the current time in UTC. */
export const getLastSyncDateTime = () => convertToUtc(new Date());
/** Converts a fraction to a percentage with two decimals, such as 0.23449 to 23.45. */
export const convertToServerPercentageFormat = (fraction: number) => Math.round(fraction * 10_000) / 100;
