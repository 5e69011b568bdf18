import { convertToUtc, type DateValue, getAPIFormattedDate, getAPIFormattedDateTime } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { compareTimes } from '@/common/dates/timeHelpers';
import { type HealthEntry, SLEEP_TYPE, type SleepPeriod } from '@/feature/progress/healthSync/types';

/** The total of a day, with the id of its last record. */
export type DaySum = { date: string; value: number; id: number | string };

const sumBy = (entries: readonly HealthEntry[], read: (data: HealthEntry['data']) => number) => {
  const days = new Map<string, DaySum>();
  for (const { id, date: time, data } of entries) {
    const date = getAPIFormattedDate(time);
    days.set(date, { date, id, value: (days.get(date)?.value ?? 0) + read(data) });
  }
  return [...days.values()];
};

/** Adds up the values of each day, for example steps. Not for data with several values, such as blood pressures. */
export const sumDataByDate = (entries: readonly HealthEntry[] = []) =>
  sumBy(entries, (data) => Object.values(data)[0] ?? 0);

/** Returns a text for sorting by time. A manual entry has no time, and counts as the last one of its day. */
const timeOf = ({ date }: { date: string }) => (date.includes(':') ? date : `${date} 24`);
export const byTime = (one: { date: string }, other: { date: string }) => compareTimes(timeOf(one), timeOf(other));

/** Returns the last reading of each day, for data that can't be added up, such as heart rates. */
export const takeLastDataByDate = (entries: readonly HealthEntry[] = []) => {
  const inOrder = [...entries].sort(byTime);
  const days = new Map(inOrder.map((entry) => [getAPIFormattedDate(entry.date), entry]));
  return [...days.values()].flatMap((entry) => sumDataByDate([entry]));
};

export const sumCaloriesDataByDate = (entries: readonly HealthEntry[] = []) =>
  sumBy(entries, ({ activeEnergy = 0, restingEnergy = 0 }) => activeEnergy + restingEnergy);

/* A night belongs to the day on which it ends. So a day of sleep begins at 6 PM of the day before. */

export const setDateTimeTo6pm = (date: DateValue) => dayjs(date).startOf('day').hour(18);
export const setDateTimeTo6pmInUTC = (date: DateValue) => convertToUtc(setDateTimeTo6pm(date));

/**
 * Returns the day to which sleep at this local time belongs. Such a day begins at 6 PM of the day before, so that a night isn't
 * divided.
 */
export const getDateFrom6pmTo6pm = (time: DateValue) => {
  const day = dayjs(time);
  return getAPIFormattedDate(day.isAfter(setDateTimeTo6pm(day)) ? day.add(1, 'day') : day);
};

/** A period of sleep, or the part of it that belongs to a day. Times are local, `value` is in seconds. */
export type SleepPart = { startTime: string; endTime: string; value: number };

/**
 * Returns the seconds of sleep for each day, the oldest first. A period that continues after 6 PM is divided between two days.
 * Sleep that two devices have recorded counts only once.
 */
export const sumSleepDataByDate = (periods: readonly SleepPeriod[] = []): (DaySum & { data: SleepPart[] })[] => {
  const days: Record<string, SleepPart[]> = {};
  const add = (date: string, from: dayjs.Dayjs, to: dayjs.Dayjs) => {
    days[date] ??= [];
    days[date].push({
      startTime: getAPIFormattedDateTime(from),
      endTime: getAPIFormattedDateTime(to),
      value: to.diff(from, 'second'),
    });
  };
  const asleep = periods
    .filter(({ type }) => type === SLEEP_TYPE.asleep)
    .map(({ startTime, endTime }) => [dayjs.utc(startTime).local(), dayjs.utc(endTime).local()])
    .sort(([one], [other]) => one.diff(other));
  let reached: dayjs.Dayjs | undefined;
  for (const [begin, end] of asleep) {
    const start = reached?.isAfter(begin) ? reached : begin;
    if (!end.isAfter(start)) continue;
    reached = end;
    const date = getDateFrom6pmTo6pm(end);
    const dayBefore = dayjs(date).subtract(1, 'day');
    const opening = setDateTimeTo6pm(dayBefore);
    if (start.isBefore(opening)) {
      add(getAPIFormattedDate(dayBefore), start, opening);
      add(date, opening, end);
    } else {
      add(date, start, end);
    }
  }
  return Object.keys(days)
    .sort()
    .map((date) => {
      const data = days[date];
      return { date, id: date, data, value: data.reduce((sum, { value }) => sum + value, 0) };
    });
};
