import { convertToUtc, type DateValue, getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { type HealthEntry, SLEEP_TYPE, type SleepPeriod } from '@/feature/progress/healthSync/types';

/** What was recorded on a day in all, with the id of its last record. */
export type DaySum = { date: string; value: number; id: number | string };

const sumBy = (entries: readonly HealthEntry[], read: (data: HealthEntry['data']) => number) => {
  const days = new Map<string, DaySum>();
  for (const { id, date: time, data } of entries) {
    const date = getAPIFormattedDate(time);
    days.set(date, { date, id, value: (days.get(date)?.value ?? 0) + read(data) });
  }
  return [...days.values()];
};

/** For the kinds that have one value. */
export const sumDataByDate = (entries: readonly HealthEntry[] = []) =>
  sumBy(entries, (data) => Object.values(data)[0] ?? 0);

export const sumCaloriesDataByDate = (entries: readonly HealthEntry[] = []) =>
  sumBy(entries, ({ activeEnergy = 0, restingEnergy = 0 }) => activeEnergy + restingEnergy);

/*
 * A night belongs to the day on which it ends, so a day of sleep begins at six in the evening before.
 */

const sixPmOf = (date: DateValue) => dayjs(date).startOf('day').hour(18);
export const setDateTimeTo6pmInUTC = (date: DateValue) => convertToUtc(sixPmOf(date));

/** The day of sleep that a local time belongs to. */
export const getDateFrom6pmTo6pm = (time: DateValue) => {
  const day = dayjs(time);
  return getAPIFormattedDate(day.isAfter(sixPmOf(day)) ? day.add(1, 'day') : day);
};

/** The seconds of each day of sleep, the oldest first. What lies on both sides of six o'clock is divided. */
export const sumSleepDataByDate = (periods: readonly SleepPeriod[] = []): DaySum[] => {
  const seconds: Record<string, number> = {};
  const add = (date: string, from: dayjs.Dayjs, to: dayjs.Dayjs) => {
    seconds[date] = (seconds[date] ?? 0) + to.diff(from, 'second');
  };
  for (const { type, startTime, endTime } of periods) {
    if (type !== SLEEP_TYPE.asleep) continue;
    const [start, end] = [startTime, endTime].map((time) => dayjs.utc(time).local());
    const date = getDateFrom6pmTo6pm(end);
    const dayBefore = dayjs(date).subtract(1, 'day');
    const opening = sixPmOf(dayBefore);
    if (start.isBefore(opening)) {
      add(getAPIFormattedDate(dayBefore), start, opening);
      add(date, opening, end);
    } else {
      add(date, start, end);
    }
  }
  return Object.keys(seconds)
    .sort()
    .map((date) => ({ date, id: date, value: seconds[date] }));
};
