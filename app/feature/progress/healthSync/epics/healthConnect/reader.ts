import { convertToUtc, getAPIFormattedDate } from '@/common/dates/dateHelpers';
import { dayjs } from '@/common/dates/dayjs';
import { daysBetween } from '@/common/dates/timeHelpers';
import type { UnitsRecord } from '@/common/units/types';
import { isMetricDistance, kmToMiles, METRIC_UNITS } from '@/common/units/units';
import { workoutStatus } from '@/common/workouts/types';
import {
  getCardioType,
  getExternalActivityTypeName,
} from '@/feature/progress/healthSync/epics/healthConnect/activities';
import { getLocalHealthConnectPermission } from '@/feature/progress/healthSync/localPermissions';
import {
  type GeneralEntry,
  HEALTH_DATA_SOURCE,
  type HealthQueueData,
  type NewHealthItem,
  SLEEP_TYPE,
  type SyncedRecord,
  type SyncWindow,
} from '@/feature/progress/healthSync/types';
import { healthConnect } from '@/platform/health/healthConnect';
import { toNights } from '@/platform/health/nights';
import type { HealthConnectFields, HealthConnectRecord, HealthConnectSum } from '@/platform/health/types';

/* Reads Android's health store, and converts the data to the server's format. */

const source = HEALTH_DATA_SOURCE.healthConnect;

/** How far back a sync reads, in days. */
export const SYNC_RANGE = { ONE_WEEK: 7, TWO_WEEKS: 14 } as const;

/**
 * Returns whether the health store isn't connected for this user. Only the user who has connected it on this phone may send its
 * data.
 */
export const isDisabled = async (userID: number) => !(await getLocalHealthConnectPermission(userID));

/** Returns the time range to read. It contains whole days, because the server replaces the previous sum of a day. */
export const getSyncDates = (range?: number, lastSyncedAt?: string): SyncWindow => {
  const { ONE_WEEK, TWO_WEEKS } = SYNC_RANGE;
  const away = lastSyncedAt ? daysBetween(dayjs(lastSyncedAt), dayjs()) + 1 : 0;
  const days = Math.min(Math.max(range ?? away, ONE_WEEK), TWO_WEEKS);
  return {
    startDate: dayjs().startOf('day').subtract(days, 'day').toISOString(),
    endDate: dayjs().endOf('day').toISOString(),
  };
};

/** Returns whether old records must be cleaned up, which is done once a day. */
export const shouldStartCleanup = (lastCleanupDate: string) =>
  !lastCleanupDate || getAPIFormattedDate(lastCleanupDate) !== getAPIFormattedDate();

type Synced = Record<string, SyncedRecord>;
export type Reading = { items: NewHealthItem[]; ids?: Synced };

/**
 * Reads the records that are new, or were corrected since the last sync. `ids` contains what the next sync needs to recognise
 * these records.
 */
const readNew = async <Type extends keyof HealthConnectFields>(type: Type, window: SyncWindow, synced: Synced) => {
  const found = await healthConnect.read(type, window);
  const records = found.filter((record) => {
    const known = synced[record.id ?? ''];
    return !known || (known.content && known.content !== JSON.stringify(record));
  });
  const toEntry = (record: HealthConnectRecord<Type>) => ({ date: record.startTime, content: JSON.stringify(record) });
  const ids = Object.fromEntries(records.flatMap((record) => (record.id ? [[record.id, toEntry(record)]] : [])));
  return { records, ids };
};

/** Creates a function that reads single measurements. Each record becomes one item. */
const readEach =
  <Type extends keyof HealthConnectFields>(
    type: Type,
    compose: (
      record: HealthConnectRecord<Type>,
      common: Pick<GeneralEntry, 'userID' | 'date' | 'source'>,
    ) => HealthQueueData,
  ) =>
  async (window: SyncWindow, userID: number, synced: Synced): Promise<Reading> => {
    const { records, ids } = await readNew(type, window, synced);
    const items = records.map((record) => {
      const common = { userID, date: getAPIFormattedDate(record.startTime), source };
      return { externalID: record.id ?? '', data: compose(record, common) };
    });
    return { items, ids };
  };

export const readBodyWeight = readEach('Weight', ({ kilograms }, common) => ({
  type: 'BODY_STATS',
  params: { ...common, type: 'bodyWeight', unitWeight: 'kg', data: { bodyWeight: kilograms } },
}));
export const readBodyFat = readEach('BodyFat', ({ percentage }, common) => ({
  type: 'BODY_STATS',
  params: { ...common, type: 'bodyFat', data: { bodyFat: percentage } },
}));
export const readBP = readEach('BloodPressure', ({ systolic, diastolic }, common) => ({
  type: 'GENERAL',
  params: { ...common, type: 'bloodPressure', data: { systolic, diastolic } },
}));
export const readRHR = readEach('RestingHeartRate', ({ beatsPerMinute }, common) => ({
  type: 'GENERAL',
  params: { ...common, type: 'restingHeartRate', data: { restingHeartRate: beatsPerMinute } },
}));

/**
 * Splits a time range into days. The current day ends now, because the health store would add an estimate for the coming hours.
 */
const daysOf = ({ startDate, endDate }: SyncWindow) => {
  const first = dayjs(startDate).startOf('day');
  const now = dayjs();
  return Array.from({ length: daysBetween(first, dayjs(endDate)) + 1 }, (_, index) => {
    const day = first.add(index, 'day');
    const end = day.endOf('day');
    const window = { startDate: day.toISOString(), endDate: (end.isAfter(now) ? now : end).toISOString() };
    return { date: getAPIFormattedDate(day), window };
  });
};

const ofDay = (
  userID: number,
  type: GeneralEntry['type'],
  date: string,
  data: GeneralEntry['data'],
): NewHealthItem => ({
  data: { type: 'GENERAL', params: { userID, type, date, source, data } },
});

/**
 * Reads the steps of each day. The health store adds them up, because only it knows which steps were counted by both phone and
 * watch.
 */
export const readSteps = async (window: SyncWindow, userID: number): Promise<Reading> => {
  const totals = await Promise.all(
    daysOf(window).map(async (day) => ({ ...day, steps: await healthConnect.sum('Steps', day.window) })),
  );
  return {
    items: totals.flatMap(({ date, steps }) =>
      steps ? [ofDay(userID, 'step', date, { steps: Math.round(steps) })] : [],
    ),
  };
};

export const readCaloriesBurned = async (window: SyncWindow, userID: number): Promise<Reading> => {
  const days = await Promise.all(
    daysOf(window).map(async (day) => {
      const [total, active = 0] = await Promise.all([
        healthConnect.sum('TotalCaloriesBurned', day.window, true),
        healthConnect.sum('ActiveCaloriesBurned', day.window),
      ]);
      // A new phone's health store has no data for the days before its first use. So skip these days.
      if (total === undefined) return [];
      const activeEnergy = Math.round(active);
      const restingEnergy = Math.max(0, Math.round(total) - activeEnergy);
      return ofDay(userID, 'calorieOut', day.date, { activeEnergy, restingEnergy });
    }),
  );
  return { items: days.flat() };
};

const AWAKE = ['AWAKE', 'OUT_OF_BED'];

/**
 * Reads the sleep of the whole range at each sync, because a watch may send the second half of a night later. The queue sends
 * only what is new.
 */
export const readSleepSessions = async (window: SyncWindow, userID: number): Promise<Reading> => {
  const sessions = await healthConnect.read('SleepSession', window);
  // Simple trackers record no stages, only when the user went to bed and got up.
  const periods = sessions.flatMap((session): { startTime: string; endTime: string }[] =>
    session.stages.length ? session.stages.filter(({ stage }) => !AWAKE.includes(stage)) : [session],
  );
  const asleep = periods.map(({ startTime, endTime }) => ({
    type: SLEEP_TYPE.asleep,
    startTime: convertToUtc(startTime),
    endTime: convertToUtc(endTime),
  }));
  const data = toNights(asleep, convertToUtc(window.startDate)).flat();
  return { items: data.length ? [{ data: { type: 'SLEEP', params: { userID, source, data } } }] : [] };
};

type Session = HealthConnectRecord<'ExerciseSession'>;

export const composeWorkoutQueueItem = async (
  { id = '', startTime, endTime, exerciseType, dataOrigin = '' }: Session,
  userID: number,
  unitDistance: UnitsRecord['unitDistance'] = METRIC_UNITS.unitDistance,
): Promise<NewHealthItem> => {
  const window = { startDate: startTime, endDate: endTime };
  // If the calories, the distance or the heart rate can't be read, keep the workout without them.
  const sum = (type: HealthConnectSum) => healthConnect.sum(type, window).catch(() => undefined);
  const [calories = 0, activeCalories = 0] = await Promise.all([
    sum('TotalCaloriesBurned'),
    sum('ActiveCaloriesBurned'),
  ]);
  const km = (await sum('Distance')) ?? 0;
  const heart = await healthConnect.read('HeartRate', window).catch(() => []);
  const rates = heart.flatMap(({ samples }) => samples.map(({ beatsPerMinute }) => beatsPerMinute));
  const seconds = dayjs(endTime).diff(startTime, 'second');
  return {
    externalID: id,
    data: {
      type: 'ACTIVITY',
      params: {
        userID,
        externalType: 'healthConnect',
        from: source,
        externalID: id,
        exerciseID: getCardioType(exerciseType),
        externalActivityType: getExternalActivityTypeName(exerciseType),
        status: workoutStatus.tracked,
        workDuration: seconds,
        time: seconds,
        date: getAPIFormattedDate(startTime),
        startTime: convertToUtc(startTime),
        endTime: convertToUtc(endTime),
        unitDistance,
        calories,
        activeCalories,
        distance: isMetricDistance(unitDistance) ? km : kmToMiles(km),
        maxHeartRate: rates.reduce((highest, rate) => Math.max(highest, rate), 0),
        avgHeartRate: rates.length ? Math.round(rates.reduce((sum, rate) => sum + rate, 0) / rates.length) : 0,
        sourceIdentifier: dataOrigin,
      },
    },
  };
};

export const readExerciseSessions = async (
  window: SyncWindow,
  userID: number,
  synced: Synced,
  unitDistance?: UnitsRecord['unitDistance'],
): Promise<Reading> => {
  const { records, ids } = await readNew('ExerciseSession', window, synced);
  return { items: await Promise.all(records.map((one) => composeWorkoutQueueItem(one, userID, unitDistance))), ids };
};
