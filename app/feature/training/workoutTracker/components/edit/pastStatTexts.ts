/*
 * Turns the stored results of a set into display text. Cardio takes one value at a time by its
 * name, and the other record types use a shared table of builders that describe the whole set.
 */
import { roundToHundredths } from '@/common/units/rounding';
import type { UnitsRecord } from '@/common/units/types';
import { cardioStats, formatUnitsByExercise } from '@/common/workouts/cardioDistances';
import { buildDistance, buildSpeed, buildTime } from '@/common/workouts/cardioStatTexts';
import { statTextBuilders } from '@/common/workouts/statTexts';
import { RECORD_TYPES, type RecordType, type StatName, type WorkoutSetStat } from '@/common/workouts/types';

const formatCardioStat = (name: StatName, exerciseID: number, stat: WorkoutSetStat, units: UnitsRecord) => {
  const shown = formatUnitsByExercise(units, exerciseID);
  switch (name) {
    case 'distance':
      // The conversion gets the user's units, but the text is built with the units for this
      // exercise.
      return buildDistance(cardioStats({ ...stat, exerciseID }, units), shown)?.value;
    case 'time':
      return buildTime(stat)?.value;
    case 'speed':
      return buildSpeed(stat, shown)?.value;
    default:
      // Handles values such as level: 7.256 becomes "7.26". A missing value or 0 passes through as
      // it is, and `formatStat` turns it into an empty text.
      return stat[name] && String(roundToHundredths(stat[name]));
  }
};

/** Returns the previous results of a set as text. For cardio, returns only the value with the given name. */
export const formatStat = (
  exerciseID: number,
  recordType: RecordType,
  stat: WorkoutSetStat,
  units: UnitsRecord,
  cardioStatName?: StatName,
) => {
  if (recordType !== RECORD_TYPES.CARDIO) return statTextBuilders[recordType](stat, units);
  // A missing name, a builder without a result and a value of 0 all end as an empty text.
  return (cardioStatName && formatCardioStat(cardioStatName, exerciseID, stat, units)) || '';
};
