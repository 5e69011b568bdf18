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

/** The server's record. The app adds the pace, in seconds for each of the user's distance units. */
export type BestStats = ExerciseBestStats & { pace?: number; paceImprove?: number };

/** A best as it is shown. Where its change is told too, that has the form of the value. */
export type PersonalBestItem = {
  attribute: string;
  /** Missing where only the change is told. */
  value?: number | string;
  unit: string;
  improvement?: number | string;
  /** Where it isn't `unit`. */
  unitImprovement?: string;
  type?: keyof BestStats;
  /** Less is better. */
  decrease?: true;
};
/** Two bests of one set. */
export type CompoundBestItem = { compound: true; stats: Omit<PersonalBestItem, 'improvement'>[] };

type Labels = typeof strings.personalBests;
type ShortUnits = Pick<Record<keyof UnitsRecord, string>, 'unitWeight' | 'unitDistance'>;
type Builder<Item = PersonalBestItem> = (
  bestStats: BestStats,
  units: ShortUnits,
  /** Only what beats an earlier best. */
  withImprove: boolean,
  recordType: RecordType,
  exerciseID: number,
) => Item | undefined;
type BuilderFactory<Item = PersonalBestItem> = (labels: Labels) => Builder<Item>;

type LabelKey = Exclude<keyof Labels, 'improvement' | 'maxLoad' | 'maxLoadTimeWeight'>;
/** A load is what was lifted in all, or for how long it was held. */
const getLoadAttribute = ({ maxLoad }: Labels, recordType: RecordType) =>
  recordType === RECORD_TYPES.TIMED_STRENGTH ? maxLoad.timedStrength : maxLoad.strength;

const HOUR = 3600;
const twoDigits = (value: number) => String(value).padStart(2, '0');
/** "5:30", "1:05:30". A change is written like the time that it belongs to: "0:05:30". */
export const getFormattedTime = (duration: number, whole = duration) => {
  const seconds = Math.floor(duration);
  const rest = twoDigits(seconds % 60);
  if (whole < HOUR) return `${Math.floor(seconds / 60)}:${rest}`;
  return `${Math.floor(seconds / HOUR)}:${twoDigits(Math.floor((seconds % HOUR) / 60))}:${rest}`;
};
export const getFormattedUnits = (duration: number) => (duration < HOUR ? 'min' : 'hr');

/** Seconds for one distance unit, at so many of them an hour. */
export const calculatePace = (speed: number) => HOUR / speed;
/** By how many seconds the pace fell when the speed rose. There was none to fall before the first speed. */
export const calculateFastestPace = (maxSpeed: number, maxSpeedIncrease: number) => {
  const before = maxSpeed - maxSpeedIncrease;
  return before > 0 ? calculatePace(before) - calculatePace(maxSpeed) : 0;
};

/** Metres over which those who row and swim tell their pace. */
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
  /** Writes the best, or the change of such a `whole` one. */
  tell: (amount: number, units: ShortUnits, whole?: number) => Parts;
  /** The change has a unit of its own. */
  hasOwnUnit?: true;
  decrease?: true;
};

const weight: Kind = { tell: (amount, { unitWeight }) => ({ value: roundToHundredths(amount), unit: unitWeight }) };
const time: Kind = {
  tell: (amount, _units, whole) => ({
    value: getFormattedTime(amount, whole),
    unit: getFormattedUnits(whole ?? amount),
  }),
};
const lessTime: Kind = { ...time, decrease: true };
const speed: Kind = {
  tell: (amount, { unitDistance }) => ({ value: cutToHundredths(amount), unit: `${unitDistance}/h` }),
};
const distance: Kind = {
  tell: (amount, { unitDistance }) => ({ value: roundToHundredths(amount), unit: unitDistance }),
};
const metres: Kind = { tell: (amount) => ({ value: amount, unit: METRIC_UNITS.unitBaseDistance }) };
const reps: Kind = {
  tell: (amount) => ({ value: roundToHundredths(amount), unit: repsUnit(roundToHundredths(amount)) }),
  hasOwnUnit: true,
};

const buildItem = (
  type: LabelKey,
  [best, change]: [best?: number, change?: number],
  { tell, hasOwnUnit, decrease }: Kind,
  labels: Labels,
  units: ShortUnits,
  withImprove: boolean,
): PersonalBestItem | undefined => {
  if (!best || (withImprove && !change)) return undefined;
  const item = { attribute: labels[type], ...tell(best, units) };
  if (!change) return item;
  const { value: improvement, unit: unitImprovement } = tell(change, units, best);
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

/** A load says little by itself, so its change is told in its place, in percent of the load before. */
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

/** Those who row and swim reckon in their pace. */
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
            { attribute: weightLabel, ...weight.tell(maxLoadWeight, units), type: 'maxLoadWeight' },
            { attribute: timeLabel, ...time.tell(maxLoadTime, units), type: 'maxLoadTime' },
          ],
        }
      : undefined;

/** Of a pace in seconds for each of the user's distance units. Those who row and swim tell it over a distance of their own. */
export const tellPace = (pace: number, units: ShortUnits, exerciseID: number) => ({
  value: getFormattedTime(getPaceSeconds(pace, units, exerciseID)),
  unit: getPaceUnit(units, exerciseID),
});

const buildPace: BuilderFactory =
  (labels) =>
  ({ pace, maxSpeed }, units, _withImprove, _recordType, exerciseID) =>
    pace && maxSpeed ? { attribute: labels.pace, ...tellPace(pace, units, exerciseID), type: 'pace' } : undefined;

const buildFastestPaceEver: BuilderFactory =
  (labels) =>
  ({ pace, paceImprove }, units, _withImprove, _recordType, exerciseID) => {
    if (!pace || !paceImprove) return undefined;
    const { value: improvement, unit: unitImprovement } = tellPace(paceImprove, units, exerciseID);
    const item = { attribute: labels.pace, ...tellPace(pace, units, exerciseID) };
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

/** Which bests an exercise can have, by what is written down of it. */
type BuilderSet<Item> = { [Type in RecordType]?: BuilderFactory<Item>[] };

/** All bests that there are. */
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

/** What a workout can have broken. */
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
  /** The exercise's. */
  id: number;
};

export const buildStats = <Item>({ builders, bestStats, units, withImprove, recordType, id }: Options<Item>): Item[] =>
  (builders[recordType] ?? []).flatMap(
    (factory) => factory(strings.personalBests)(bestStats, units, withImprove, recordType, id) ?? [],
  );

/** A record that a workout has broken. */
export type BrokenRecordItem = BrokenRecord & {
  bestStats: BestStats;
  /** What is shown of it, once that is built. */
  stats?: PersonalBestItem[];
};

/** How many bests there are. A pace says the same as a speed, and counts where it stands in its place. */
export const getPBQuantity = (records: Pick<BrokenRecordItem, 'exerciseID' | 'stats'>[]) =>
  records.flatMap(({ exerciseID, stats = [] }) =>
    isRowingOrSwimming(exerciseID) ? stats : stats.filter(({ type }) => type !== 'pace'),
  ).length;

declare module '@/core/store/state' {
  interface Services {
    BestStats: typeof import('@/common/workouts/personalBests');
  }
}
