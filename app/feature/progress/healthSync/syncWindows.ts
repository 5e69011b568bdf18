import { convertToUtc } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { daysBetween } from '@/common/dates/timeHelpers';
import type { SyncWindow } from '@/feature/progress/healthSync/types';

/** How far back the phone's health store is read. */
const MAX_QUERY_RANGE_DAYS = 14;

const since = (days: number): SyncWindow => ({
  startDate: convertToUtc(dayjs().startOf('day').subtract(days, 'day')),
  endDate: convertToUtc(dayjs().endOf('day')),
});

/** All that is ever read. In UTC, as both ends of a window are. */
export const getStartAndEndDate = () => since(MAX_QUERY_RANGE_DAYS);

/** The day before the last time is read again: a watch may tell of it late. `lastSyncDate` is in UTC. */
export const getStartAndEndDateForWorkouts = (lastSyncDate?: string) => {
  const last = lastSyncDate ? dayjs.utc(lastSyncDate).local() : dayjs();
  // A clock that was put back has it in the future.
  const away = Math.max(0, daysBetween(last, dayjs()));
  return since(Math.min(away + 1, MAX_QUERY_RANGE_DAYS));
};

/** Now, in UTC. */
export const getLastSyncDateTime = () => convertToUtc(new Date());
/** "23.45" for 0.23449: the server takes percentages. */
export const convertToServerPercentageFormat = (fraction: number) => Math.round(fraction * 10_000) / 100;
