import {
  type CategoryTypeIdentifier,
  CategoryValueSleepAnalysis,
  clearBackgroundTypes,
  configureBackgroundTypes,
  isHealthDataAvailable,
  type ObjectTypeIdentifier,
  queryCategorySamples,
  queryQuantitySamples,
  queryStatisticsCollectionForQuantity,
  queryWorkoutSamples,
  requestAuthorization,
  type SampleTypeIdentifier,
  saveWorkoutSample,
  subscribeToChanges,
  type UnitForIdentifier,
  UpdateFrequency,
  type WorkoutProxyTyped,
} from '@kingstinct/react-native-healthkit';
import { system } from '@/platform/system/system';
import { startOfDay, toDateTime, toDay, toUtc } from './times';
import type { HealthKitKind, HealthKitSamples, HealthKitStore, HealthKitWorkout } from './types';

const ACTIVE = 'HKQuantityTypeIdentifierActiveEnergyBurned';
const BASAL = 'HKQuantityTypeIdentifierBasalEnergyBurned';
const STEPS = 'HKQuantityTypeIdentifierStepCount';
const RESTING_RATE = 'HKQuantityTypeIdentifierRestingHeartRate';
const RATE = 'HKQuantityTypeIdentifierHeartRate';
const SYSTOLIC = 'HKQuantityTypeIdentifierBloodPressureSystolic';
const DIASTOLIC = 'HKQuantityTypeIdentifierBloodPressureDiastolic';
const WEIGHT = 'HKQuantityTypeIdentifierBodyMass';
const FAT = 'HKQuantityTypeIdentifierBodyFatPercentage';
const SLEEP: CategoryTypeIdentifier = 'HKCategoryTypeIdentifierSleepAnalysis';
const WORKOUT = 'HKWorkoutTypeIdentifier';

/**
 * For each kind of data, the sample types whose changes are observed. Both values of a blood pressure are written
 * together, so one of them is enough.
 */
const types: Record<HealthKitKind, SampleTypeIdentifier[]> = {
  step: [STEPS],
  restingHeartRate: [RESTING_RATE],
  bloodPressure: [SYSTOLIC],
  calorieOut: [ACTIVE, BASAL],
  sleep: [SLEEP],
  bodyWeight: [WEIGHT],
  bodyFat: [FAT],
  workout: [WORKOUT],
};
const toRead: ObjectTypeIdentifier[] = [
  ...Object.values(types).flat(),
  DIASTOLIC,
  RATE,
  'HKQuantityTypeIdentifierDistanceWalkingRunning',
  'HKQuantityTypeIdentifierDistanceCycling',
  'HKQuantityTypeIdentifierDistanceSwimming',
];

const between = (startDate: Date, endDate: Date) => ({ filter: { date: { startDate, endDate } } });
const all = (start: Date, end: Date) => ({ ...between(start, end), limit: 0, ascending: true });

/**
 * Returns the total of each day. If both the phone and the watch have counted the same steps or calories, the health store
 * counts them only once.
 */
const sumDays = async <Type extends typeof STEPS | typeof ACTIVE | typeof BASAL>(
  type: Type,
  unit: UnitForIdentifier<Type>,
  start: Date,
  end: Date,
) => {
  const options = { ...between(start, end), unit };
  const midnight = startOfDay(0, start);
  const days = await queryStatisticsCollectionForQuantity(type, ['cumulativeSum'], midnight, { day: 1 }, options);
  return new Map(
    days.flatMap(({ startDate, sumQuantity }) =>
      startDate && sumQuantity ? [[toDay(startDate), sumQuantity.quantity] as const] : [],
    ),
  );
};

const readValues = async <
  Type extends typeof RESTING_RATE | typeof SYSTOLIC | typeof DIASTOLIC | typeof WEIGHT | typeof FAT,
>(
  type: Type,
  unit: UnitForIdentifier<Type>,
  start: Date,
  end: Date,
) => {
  const samples = await queryQuantitySamples(type, { ...all(start, end), unit });
  return samples.map(({ startDate, quantity }) => ({ date: toDateTime(startDate), quantity }));
};

const isAsleep = (value: number) =>
  value !== CategoryValueSleepAnalysis.inBed && value !== CategoryValueSleepAnalysis.awake;

const toWorkout = async (workout: WorkoutProxyTyped): Promise<HealthKitWorkout> => {
  const [active, basal, rate] = await Promise.all([
    workout.getStatistic(ACTIVE, 'kcal'),
    workout.getStatistic(BASAL, 'kcal'),
    workout.getStatistic(RATE, 'count/min'),
  ]);
  const brand = workout.metadata.HKWorkoutBrandName;
  return {
    uuid: workout.uuid,
    activityType: workout.workoutActivityType,
    startDate: workout.startDate.toISOString(),
    endDate: workout.endDate.toISOString(),
    duration: workout.duration.quantity,
    distance: workout.totalDistance?.quantity,
    activeCalories: active?.sumQuantity?.quantity,
    basalCalories: basal?.sumQuantity?.quantity,
    calories: workout.totalEnergyBurned?.quantity,
    maxHeartRate: rate?.maximumQuantity?.quantity,
    averageHeartRate: rate?.averageQuantity?.quantity,
    sourceIdentifier: workout.sourceRevision?.source.bundleIdentifier ?? '',
    brandName: typeof brand === 'string' ? brand : undefined,
  };
};

/** True if this app or its watch app is the source. The watch app's id begins with the phone app's id. */
const isOwn = (source = '') => source === system.bundleId || source.startsWith(`${system.bundleId}.`);

const readers: { [Kind in HealthKitKind]: (start: Date, end: Date) => Promise<HealthKitSamples[Kind][]> } = {
  async step(start, end) {
    return Array.from(await sumDays(STEPS, 'count', start, end), ([date, quantity]) => ({ date, quantity }));
  },
  async restingHeartRate(start, end) {
    // The health store calculates in seconds, so 62 beats a minute come with a fraction.
    const rates = await readValues(RESTING_RATE, 'count/min', start, end);
    return rates.map(({ date, quantity }) => ({ date, quantity: Math.round(quantity) }));
  },
  async bloodPressure(start, end) {
    // Reads the two values separately. Read together, they would come in the unit that the user has chosen to see.
    const [systolic, diastolic] = await Promise.all([
      readValues(SYSTOLIC, 'mmHg', start, end),
      readValues(DIASTOLIC, 'mmHg', start, end),
    ]);
    const lower = new Map(diastolic.map(({ date, quantity }) => [date, quantity]));
    return systolic.flatMap(({ date, quantity }) => {
      const other = lower.get(date);
      return other === undefined ? [] : [{ date, systolic: quantity, diastolic: other }];
    });
  },
  async calorieOut(start, end) {
    const [active, resting] = await Promise.all([
      sumDays(ACTIVE, 'kcal', start, end),
      sumDays(BASAL, 'kcal', start, end),
    ]);
    return [...new Set([...active.keys(), ...resting.keys()])].map((date) => ({
      date,
      activeEnergy: active.get(date) ?? 0,
      restingEnergy: resting.get(date) ?? 0,
    }));
  },
  async sleep(start, end) {
    const samples = await queryCategorySamples(SLEEP, all(start, end));
    return samples
      .filter(({ value }) => isAsleep(Number(value)))
      .map(({ startDate, endDate }) => ({ startTime: toUtc(startDate), endTime: toUtc(endDate) }));
  },
  bodyWeight: (start, end) => readValues(WEIGHT, 'kg', start, end),
  bodyFat: (start, end) => readValues(FAT, '%', start, end),
  async workout(start, end) {
    const workouts = await queryWorkoutSamples(all(start, end));
    return Promise.all(
      workouts.filter(({ sourceRevision }) => !isOwn(sourceRevision?.source.bundleIdentifier)).map(toWorkout),
    );
  },
};

/** Reads from Apple Health and writes to it. */
export const healthKitStore: HealthKitStore = {
  askAccess: async () => isHealthDataAvailable() && requestAuthorization({ toRead, toShare: [WORKOUT] }),
  read: (kind, start, end) => readers[kind](start, end),
  async storeWorkout({ activityType, activityTitle, startDate, duration }) {
    // The health store counts all time between start and end as exercise, and a pause can last a night. So the end is the start
    // plus the duration.
    const [start, end] = [startDate, startDate + duration].map((seconds) => new Date(seconds * 1000));
    await saveWorkoutSample(activityType, [], start, end, undefined, { HKWorkoutBrandName: activityTitle });
  },
  async watch(kinds, onChange) {
    // `clearBackgroundTypes` and `configureBackgroundTypes` remove all listeners, so add the new listeners after these calls.
    if (!kinds.length) return void (await clearBackgroundTypes());
    await configureBackgroundTypes(
      kinds.flatMap((kind) => types[kind]),
      UpdateFrequency.hourly,
    );
    for (const kind of kinds) for (const type of types[kind]) subscribeToChanges(type, () => onChange(kind));
  },
};
