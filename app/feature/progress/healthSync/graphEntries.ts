import { dayjs } from '@/common/dates/dayjs';
import { type SleepPart, setDateTimeTo6pm } from '@/feature/progress/healthSync/sums';
import { HEALTH_DATA_TYPE, type HealthDataType, type HealthDay } from '@/feature/progress/healthSync/types';

/** One day of a graph, in the format that `graphs/points.ts` needs. */
export type HealthGraphEntry = {
  id: number | string;
  date: string;
  value: number;
  diastolic?: number;
  /** The part of the burned calories that was used for moving. */
  activeEnergy?: number;
  /** The day's periods of sleep, the earliest first. */
  periods?: SleepPart[];
};

type Values = Partial<Record<string, number | null>>;

const read = (type: HealthDataType, { data, value = 0 }: HealthDay): Omit<HealthGraphEntry, 'id' | 'date'> => {
  if (type === HEALTH_DATA_TYPE.sleep) return { value, periods: data as SleepPart[] };
  const values = data as Values;
  if (type === HEALTH_DATA_TYPE.bloodPressure) {
    return { value: values.systolic ?? 0, diastolic: (values.systolic && values.diastolic) || undefined };
  }
  if (type === HEALTH_DATA_TYPE.calorieOut) {
    const activeEnergy = values.activeEnergy ?? 0;
    return { value: activeEnergy + (values.restingEnergy ?? 0), activeEnergy };
  }
  return { value: Object.values(values)[0] ?? 0 };
};

/** Returns the entries of a graph for a range of days, the oldest first. */
export const toGraphEntries = (
  type: HealthDataType,
  dataByDate: Readonly<Record<string, HealthDay>>,
  startDate: string,
  endDate: string,
): HealthGraphEntry[] =>
  Object.keys(dataByDate)
    .filter((date) => date >= startDate && date <= endDate)
    .sort()
    .map((date) => ({ id: date, date, ...read(type, dataByDate[date]) }));

/**
 * Returns the parts of a day's bar, going back in time from 6 PM: the time awake since the last sleep, the length of that
 * sleep, the time awake before it, and so on. All in seconds.
 */
export const toSleepBar = (date: string, periods: readonly SleepPart[] = []) => {
  if (!periods.length) return [0, 0];
  const bar: number[] = [];
  let reached = setDateTimeTo6pm(date);
  for (const { startTime, endTime } of [...periods].sort((one, other) => (one.startTime < other.startTime ? 1 : -1))) {
    const [start, end] = [dayjs(startTime), dayjs(endTime)];
    // Two devices may have recorded the same sleep, so count it only once.
    const last = end.isBefore(reached) ? end : reached;
    if (!start.isBefore(last)) continue;
    bar.push(reached.diff(last, 'second'), last.diff(start, 'second'));
    reached = start;
  }
  return bar;
};
