import { map, type Observable } from 'rxjs';
import { getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import type { Services } from '@/core/store/state';
import { byTime, setDateTimeTo6pmInUTC, sumSleepDataByDate } from '@/feature/progress/healthSync/sums';
import {
  HEALTH_DATA_TYPE,
  type HealthDataType,
  type HealthDay,
  type HealthEntry,
  type SyncWindow,
} from '@/feature/progress/healthSync/types';

type Days = Record<string, HealthDay>;

const addUp = (before: HealthEntry['data'], data: HealthEntry['data']) => {
  const sum = { ...before };
  for (const [name, value] of Object.entries(data)) sum[name] = (sum[name] ?? 0) + (value ?? 0);
  return sum;
};

/** Groups entries by day. Steps and calories are added up. Of other data only the day's last reading counts. */
const toHealthDays = (type: HealthDataType, entries: readonly HealthEntry[]): Days => {
  const isAmount = type === HEALTH_DATA_TYPE.step || type === HEALTH_DATA_TYPE.calorieOut;
  const days: Record<string, { data: HealthEntry['data'] }> = {};
  for (const { date: time, data } of [...entries].sort(byTime)) {
    const date = getAPIFormattedDate(time);
    days[date] = { data: isAmount && days[date] ? addUp(days[date].data, data) : data };
  }
  return days;
};

/** Loads a user's health data of one type for a range of days. */
export const fetchHealthDays = (
  { healthDataService }: Services,
  userID: number,
  type: HealthDataType,
  { startDate, endDate }: SyncWindow,
): Observable<Days> => {
  if (type !== HEALTH_DATA_TYPE.sleep) {
    return healthDataService
      .getList$({ userID, type, startDate, endDate })
      .pipe(map(({ healthData }) => toHealthDays(type, healthData)));
  }
  // The night of the first day begins on the evening before.
  const startTime = setDateTimeTo6pmInUTC(dayjs(startDate).subtract(1, 'day'));
  return healthDataService.getListSleep$({ userID, startTime, endTime: setDateTimeTo6pmInUTC(endDate) }).pipe(
    map(({ sleep }) =>
      Object.fromEntries(
        sumSleepDataByDate(sleep)
          // Leave out the days before and after the range, because only a part of their sleep was loaded.
          .filter(({ date }) => date >= startDate && date <= endDate)
          .map(({ date, data, value }) => [date, { data, value }]),
      ),
    ),
  );
};
