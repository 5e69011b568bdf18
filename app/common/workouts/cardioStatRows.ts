import { formatTime } from '@/common/dates/timeHelpers';
import { cutToHundredths, roundToHundredths } from '@/common/units/rounding';
import type { UnitsRecord } from '@/common/units/types';
import { HEALTH_DATA_UNIT, shortText } from '@/common/units/units';
import { isRowingOrSwimming, isSystemCardio } from '@/common/workouts/cardioActivities';
import { cardioStats, formatUnitsByExercise } from '@/common/workouts/cardioDistances';
import { formatPace } from '@/common/workouts/personalBests';
import { strings } from '@/core/strings/strings';
import type { CardioStats } from '@/feature/training/cardio/types';

const texts = strings.cardioStats;
const HOUR = 3600;

/** The name of an activity's level, such as "Incline". */
export const levelName = (exerciseID: number) => texts.levels[exerciseID] ?? texts.level;
/** True for activities on machines with levels. Also true for a trainer's own exercises, since they may have levels. */
export const hasLevel = (exerciseID: number) => exerciseID in texts.levels || !isSystemCardio(exerciseID);

type Activity = CardioStats & { exerciseID: number };
type Units = Pick<UnitsRecord, 'unitDistance' | 'unitWeight'>;
/** Builds the row for one value of an activity. Returns `undefined` if the activity has no such value. */
type Builder = (activity: Activity, units: Units) => { title: string; value: string } | undefined;

const time: Builder = (stats) => (stats.time ? { title: texts.time, value: formatTime(stats.time) } : undefined);

const distance: Builder = (stats, units) => {
  const shown = cardioStats(stats, units).distance;
  if (!shown) return undefined;
  const { unitDistance } = formatUnitsByExercise(units, stats.exerciseID);
  return { title: texts.distance, value: `${roundToHundredths(shown)} ${unitDistance}` };
};

/** The average speed. `undefined` for rowing and swimming, where only the pace is used. */
const avgSpeed: Builder = (stats, { unitDistance }) => {
  if (!stats.time || !stats.distance || isRowingOrSwimming(stats.exerciseID)) return undefined;
  const speed = cutToHundredths((stats.distance * HOUR) / stats.time);
  return { title: texts.avgSpeed, value: `${speed} ${shortText(unitDistance)}/h` };
};

const avgPace: Builder = (stats, units) => {
  if (!stats.time || !stats.distance) return undefined;
  const short = { ...units, unitDistance: shortText(units.unitDistance) };
  const { value, unit } = formatPace(stats.time / stats.distance, short, stats.exerciseID);
  // A pace of an hour or more is useless, so show "-".
  return { title: texts.avgPace, value: `${value.split(':').length > 2 ? '-' : value} ${unit}` };
};

const maxSpeed: Builder = ({ speed }, { unitDistance }) =>
  speed ? { title: texts.maxSpeed, value: `${roundToHundredths(speed)} ${shortText(unitDistance)}/h` } : undefined;

const level: Builder = (stats) =>
  stats.level ? { title: levelName(stats.exerciseID), value: String(stats.level) } : undefined;

/**
 * The title is "Total calories" only if the active calories are known too. Otherwise the value may not include all calories.
 */
const calories: Builder = (stats) => {
  if (!stats.calories) return undefined;
  return stats.activeCalories
    ? { title: texts.totalCalories, value: String(Math.floor(stats.calories)) }
    : { title: texts.calories, value: String(Math.round(stats.calories)) };
};
const activeCalories: Builder = (stats) =>
  stats.activeCalories ? { title: texts.activeCalories, value: String(Math.floor(stats.activeCalories)) } : undefined;

const heartRate =
  (name: 'avgHeartRate' | 'maxHeartRate'): Builder =>
  ({ [name]: rate }) =>
    rate ? { title: texts[name], value: `${Math.round(rate)} ${HEALTH_DATA_UNIT.restingHeartRate}` } : undefined;

const builders = [
  time,
  distance,
  avgPace,
  avgSpeed,
  maxSpeed,
  level,
  calories,
  activeCalories,
  heartRate('avgHeartRate'),
  heartRate('maxHeartRate'),
];

/** The rows for an activity's recorded and calculated values. */
export const buildStatRows = (activity: Activity, units: Units) =>
  builders.flatMap((build) => build(activity, units) ?? []);
