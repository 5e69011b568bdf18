import { cutToHundredths, roundToHundredths } from '@/common/units/rounding';
import type { UnitsRecord } from '@/common/units/types';
import {
  isMetricDistance,
  kmToMeter,
  kmToMiles,
  METRIC_UNITS,
  meterToKM,
  milesToKM,
  repsUnit,
} from '@/common/units/units';
import { CardioTypes, isRowingOrSwimming } from '@/common/workouts/cardioActivities';
import { type BrokenRecord, type ExerciseBestStats, RECORD_TYPES, type RecordType } from '@/common/workouts/types';
import { strings } from '@/core/strings/strings';

/**
 * The personal bests of an exercise from the server, and the pace, which the app adds. The pace is in seconds per
 * kilometre or mile, depending on the user's unit.
 */
export type BestStats = ExerciseBestStats & { pace?: number; paceImprove?: number };

/** A personal best as it is displayed. `improvement` has the same format as `value`. */
export type PersonalBestItem = {
  attribute: string;
  /** Missing if only the improvement is shown. */
  value?: number | string;
  unit: string;
  improvement?: number | string;
  /** The unit of the improvement, if it differs from `unit`. */
  unitImprovement?: string;
  type?: keyof BestStats;
  /** True if a lower value is better. */
  decrease?: true;
};
/** Two personal bests that are shown together, such as a weight and the time for which it was held. */
export type CompoundBestItem = { compound: true; stats: Omit<PersonalBestItem, 'improvement'>[] };

type Labels = typeof strings.personalBests;
type ShortUnits = Pick<Record<keyof UnitsRecord, string>, 'unitWeight' | 'unitDistance'>;
type Builder<Item = PersonalBestItem> = (
  bestStats: BestStats,
  units: ShortUnits,
  /** If true, returns nothing unless the value improves an earlier personal best. */
  withImprove: boolean,
  recordType: RecordType,
  exerciseID: number,
) => Item | undefined;
type BuilderFactory<Item = PersonalBestItem> = (labels: Labels) => Builder<Item>;

type LabelKey = Exclude<keyof Labels, 'improvement' | 'maxLoad' | 'maxLoadTimeWeight'>;
/** The label of a load: the total weight, or the time for which it was held. */
const getLoadAttribute = ({ maxLoad }: Labels, recordType: RecordType) =>
  recordType === RECORD_TYPES.TIMED_STRENGTH ? maxLoad.timedStrength : maxLoad.strength;

const HOUR = 3600;
const twoDigits = (value: number) => String(value).padStart(2, '0');
/**
 * Formats a time as "5:30" or "1:05:30". For an improvement, pass the personal best as `whole`: the improvement then
 * gets the same format, such as "0:05:30".
 */
export const getFormattedTime = (duration: number, whole = duration) => {
  const seconds = Math.floor(duration);
  const rest = twoDigits(seconds % 60);
  if (whole < HOUR) return `${Math.floor(seconds / 60)}:${rest}`;
  return `${Math.floor(seconds / HOUR)}:${twoDigits(Math.floor((seconds % HOUR) / 60))}:${rest}`;
};
export const getFormattedUnits = (duration: number) => (duration < HOUR ? 'min' : 'hr');

/** Converts a speed, in kilometres or miles per hour, to a pace in seconds per kilometre or mile. */
export const calculatePace = (speed: number) => HOUR / speed;
/** By how many seconds a higher speed has improved the pace. 0 for the first recorded speed. */
export const calculateFastestPace = (maxSpeed: number, maxSpeedIncrease: number) => {
  const before = maxSpeed - maxSpeedIncrease;
  return before > 0 ? calculatePace(before) - calculatePace(maxSpeed) : 0;
};

/** The distance in metres to which the pace of rowing and swimming refers. */
const paceDistance = (exerciseID: number) => (exerciseID === CardioTypes.rowing ? 500 : 100);
const getPaceSeconds = (pace: number, { unitDistance }: ShortUnits, exerciseID: number) => {
  if (!isRowingOrSwimming(exerciseID)) return Math.floor(pace);
  const perKM = isMetricDistance(unitDistance) ? pace : kmToMiles(pace);
  return Math.floor(meterToKM(perKM * paceDistance(exerciseID)));
};
const getPaceUnit = ({ unitDistance }: ShortUnits, exerciseID: number) =>
  `/${isRowingOrSwimming(exerciseID) ? `${paceDistance(exerciseID)} ${METRIC_UNITS.unitBaseDistance}` : unitDistance}`;

type Parts = { value: number | string; unit: string };
type Kind = {
  /** Formats a personal best. To format an improvement, also pass the personal best as `whole`. */
  format: (amount: number, units: ShortUnits, whole?: number) => Parts;
  /** The improvement needs a unit of its own: "1 rep", but "12 reps". */
  hasOwnUnit?: true;
  decrease?: true;
};

const weight: Kind = { format: (amount, { unitWeight }) => ({ value: roundToHundredths(amount), unit: unitWeight }) };
const time: Kind = {
  format: (amount, _units, whole) => ({
    value: getFormattedTime(amount, whole),
    unit: getFormattedUnits(whole ?? amount),
  }),
};
const lessTime: Kind = { ...time, decrease: true };
const speed: Kind = {
  format: (amount, { unitDistance }) => ({ value: cutToHundredths(amount), unit: `${unitDistance}/h` }),
};
const distance: Kind = {
  format: (amount, { unitDistance }) => ({ value: roundToHundredths(amount), unit: unitDistance }),
};
const metres: Kind = { format: (amount) => ({ value: amount, unit: METRIC_UNITS.unitBaseDistance }) };
const reps: Kind = {
  format: (amount) => ({ value: roundToHundredths(amount), unit: repsUnit(roundToHundredths(amount)) }),
  hasOwnUnit: true,
};

const buildItem = (
  type: LabelKey,
  [best, change]: [best?: number, change?: number],
  { format, hasOwnUnit, decrease }: Kind,
  labels: Labels,
  units: ShortUnits,
  withImprove: boolean,
): PersonalBestItem | undefined => {
  if (!best || (withImprove && !change)) return undefined;
  const item = { attribute: labels[type], ...format(best, units) };
  if (!change) return item;
  const { value: improvement, unit: unitImprovement } = format(change, units, best);
  return { ...item, improvement, ...(hasOwnUnit && { unitImprovement }), type, ...(decrease && { decrease }) };
};

const buildBest =
  (type: LabelKey & keyof BestStats, change: keyof BestStats, kind: Kind): BuilderFactory =>
  (labels) =>
  (bestStats, units, withImprove) =>
    buildItem(type, [bestStats[type], bestStats[change]], kind, labels, units, withImprove);

const buildOneRepMax = buildBest('oneRepMax', 'oneRepMaxIncrease', weight);
const buildThreeRepMax = buildBest('threeRepMax', 'threeRepMaxIncrease', weight);
const buildFiveRepMax = buildBest('fiveRepMax', 'fiveRepMaxIncrease', weight);
const buildTenRepMax = buildBest('tenRepMax', 'tenRepMaxIncrease', weight);
const buildMaxWeight = buildBest('maxWeight', 'maxWeightIncrease', weight);
const buildEstOneRepMax = buildBest('estOneRepMax', 'estOneRepMaxIncrease', weight);
const buildMaxReps = buildBest('maxReps', 'maxRepsIncrease', reps);
const buildMaxTime = buildBest('maxTime', 'maxTimeIncrease', time);
const buildMinTime = buildBest('minTime', 'minTimeDecrease', lessTime);
const buildMaxLoadWeight = buildBest('maxLoadWeight', 'maxLoadWeightIncrease', weight);
const buildMaxLoadTime = buildBest('maxLoadTime', 'maxLoadTimeIncrease', time);

/**
 * For a load that has improved, returns the improvement in percent and not the load itself, because most users can't
 * judge a load by its number.
 */
const buildMaxLoad: BuilderFactory =
  (labels) =>
  ({ maxLoad = 0, maxLoadIncrease = 0 }, { unitWeight }, withImprove, recordType) => {
    const attribute = getLoadAttribute(labels, recordType);
    const before = maxLoad - maxLoadIncrease;
    if (maxLoad && maxLoadIncrease && before > 0) {
      const improvement = roundToHundredths((maxLoadIncrease / before) * 100);
      return { attribute, improvement, unit: '%', type: 'maxLoad' };
    }
    return maxLoad && !withImprove ? { attribute, value: roundToHundredths(maxLoad), unit: unitWeight } : undefined;
  };

/** The highest speed. `undefined` for rowing and swimming, where only the pace is used. */
const buildMaxSpeed: BuilderFactory = (labels) => {
  const build = buildBest('maxSpeed', 'maxSpeedIncrease', speed)(labels);
  return (...best) => (isRowingOrSwimming(best[4]) ? undefined : build(...best));
};

const buildMaxDistance: BuilderFactory =
  (labels) =>
  ({ maxDistance = 0, maxDistanceIncrease = 0 }, units, withImprove, _recordType, exerciseID) => {
    const isInMetres = isRowingOrSwimming(exerciseID);
    const toMetres = (amount: number) =>
      Math.round(kmToMeter(isMetricDistance(units.unitDistance) ? amount : milesToKM(amount)));
    const amounts: [number, number] = isInMetres
      ? [toMetres(maxDistance), toMetres(maxDistanceIncrease)]
      : [maxDistance, maxDistanceIncrease];
    return buildItem('maxDistance', amounts, isInMetres ? metres : distance, labels, units, withImprove);
  };

const buildMaxLoadTimeWeight: BuilderFactory<CompoundBestItem> =
  ({ maxLoadTimeWeight: [weightLabel, timeLabel] }) =>
  ({ maxLoadWeight, maxLoadTime }, units) =>
    maxLoadWeight && maxLoadTime
      ? {
          compound: true,
          stats: [
            { attribute: weightLabel, ...weight.format(maxLoadWeight, units), type: 'maxLoadWeight' },
            { attribute: timeLabel, ...time.format(maxLoadTime, units), type: 'maxLoadTime' },
          ],
        }
      : undefined;

/**
 * Formats a pace in seconds per kilometre or mile. For rowing, converts it to the time for 500 metres, and for swimming
 * to the time for 100 metres.
 */
export const formatPace = (pace: number, units: ShortUnits, exerciseID: number) => ({
  value: getFormattedTime(getPaceSeconds(pace, units, exerciseID)),
  unit: getPaceUnit(units, exerciseID),
});

const buildPace: BuilderFactory =
  (labels) =>
  ({ pace, maxSpeed }, units, _withImprove, _recordType, exerciseID) =>
    pace && maxSpeed ? { attribute: labels.pace, ...formatPace(pace, units, exerciseID), type: 'pace' } : undefined;

const buildFastestPaceEver: BuilderFactory =
  (labels) =>
  ({ pace, paceImprove }, units, _withImprove, _recordType, exerciseID) => {
    if (!pace || !paceImprove) return undefined;
    const { value: improvement, unit: unitImprovement } = formatPace(paceImprove, units, exerciseID);
    const item = { attribute: labels.pace, ...formatPace(pace, units, exerciseID) };
    return { ...item, improvement, unitImprovement, type: 'pace', decrease: true };
  };

export const personalBestBuilders = {
  buildOneRepMax,
  buildThreeRepMax,
  buildFiveRepMax,
  buildTenRepMax,
  buildMaxWeight,
  buildEstOneRepMax,
  buildMaxLoad,
  buildMaxReps,
  buildMaxSpeed,
  buildMaxDistance,
  buildMaxTime,
  buildMinTime,
  buildMaxLoadWeight,
  buildMaxLoadTime,
  buildMaxLoadTimeWeight,
  buildPace,
  buildFastestPaceEver,
};

/** The functions that format personal bests, by the record type of the exercise. */
type BuilderSet<Item> = { [Type in RecordType]?: BuilderFactory<Item>[] };

/** All personal bests of an exercise, for the screen with its details. */
export const detailsBuilders: BuilderSet<PersonalBestItem | CompoundBestItem> = {
  strength: [
    buildMaxWeight,
    buildOneRepMax,
    buildThreeRepMax,
    buildFiveRepMax,
    buildTenRepMax,
    buildEstOneRepMax,
    buildMaxLoad,
  ],
  endurance: [buildMaxReps],
  timedFasterBetter: [buildMinTime],
  timedLongerBetter: [buildMaxTime],
  timedStrength: [buildMaxLoadTimeWeight],
  cardio: [buildMaxDistance, buildMaxTime, buildMaxSpeed, buildPace],
};

/** The personal bests that a workout can improve, for the summary of the workout. */
export const summaryBuilders: BuilderSet<PersonalBestItem> = {
  strength: [buildOneRepMax, buildThreeRepMax, buildFiveRepMax, buildTenRepMax, buildMaxWeight, buildMaxLoad],
  endurance: [buildMaxReps],
  timedFasterBetter: [buildMinTime],
  timedLongerBetter: [buildMaxTime],
  timedStrength: [buildMaxLoadWeight, buildMaxLoadTime],
  cardio: [buildMaxDistance, buildMaxTime, buildMaxSpeed, buildFastestPaceEver],
};

type Options<Item> = {
  builders: BuilderSet<Item>;
  bestStats: BestStats;
  units: ShortUnits;
  withImprove: boolean;
  recordType: RecordType;
  /** The exercise's id. */
  id: number;
};

export const buildStats = <Item>({ builders, bestStats, units, withImprove, recordType, id }: Options<Item>): Item[] =>
  (builders[recordType] ?? []).flatMap(
    (factory) => factory(strings.personalBests)(bestStats, units, withImprove, recordType, id) ?? [],
  );

/** A personal best that a workout has improved. */
export type BrokenRecordItem = BrokenRecord & {
  bestStats: BestStats;
  /** The formatted values, once they have been built. */
  stats?: PersonalBestItem[];
};

/** The number of personal bests. A pace says the same as a speed, so it only counts if the activity has no speed. */
export const getPBQuantity = (records: Pick<BrokenRecordItem, 'exerciseID' | 'stats'>[]) =>
  records.flatMap(({ exerciseID, stats = [] }) =>
    isRowingOrSwimming(exerciseID) ? stats : stats.filter(({ type }) => type !== 'pace'),
  ).length;

declare module '@/core/store/state' {
  interface Services {
    BestStats: typeof import('@/common/workouts/personalBests');
  }
}
