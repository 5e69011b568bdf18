/*
 * Turns the recorded values of a cardio activity into display text. The small builders return an
 * object with a `value` string, or `undefined` if there is nothing to show, and `cardioStatText`
 * joins their texts with the level and the calories. It takes the exercise first and the stat
 * later, because the exercise decides the unit of the distance and whether a speed appears.
 */
import { formatTime } from '@/common/dates/timeHelpers';
import { roundToHundredths } from '@/common/units/rounding';
import type { UnitsRecord } from '@/common/units/types';
import { isRowingOrSwimming } from '@/common/workouts/cardioActivities';
import { cardioStats, formatUnitsByExercise } from '@/common/workouts/cardioDistances';
import type { WorkoutSetStat } from '@/common/workouts/types';
import { strings } from '@/core/strings/strings';

/** The distance with its unit. `undefined` if none was recorded. */
export const buildDistance = ({ distance }: { distance?: number }, units: { unitDistance: string }) =>
  distance ? { value: `${roundToHundredths(distance)} ${units.unitDistance}` } : undefined;
/**
 * A speed of 0 counts as not recorded, so it gives `undefined` and not "0 km/h".
 */
export const buildSpeed = ({ speed }: { speed?: number }, units: { unitDistance: string }) =>
  speed ? { value: `${roundToHundredths(speed)} ${units.unitDistance}/h` } : undefined;
export const buildTime = ({ time }: { time?: number }) => (time ? { value: formatTime(time) } : undefined);

/** All recorded values of an activity in one line: "3.1 mi, 28:15, 7.5 mi/h". */
export const cardioStatText =
  (exerciseID: number) => (stat: WorkoutSetStat, units: Pick<UnitsRecord, 'unitDistance'>) => {
    const { level, calories } = stat;
    const shown = formatUnitsByExercise(units, exerciseID);
    const { level: formatLevel, calories: formatCalories } = strings.workoutPreview;
    // `cardioStats` converts the number and `shown` has the matching unit, so both must come from
    // the same exercise: 2 km of rowing becomes "2000 m".
    const values = [
      buildDistance(cardioStats({ ...stat, exerciseID }, units), shown)?.value,
      buildTime(stat)?.value,
      // Activities in metres have no speed on any screen.
      !isRowingOrSwimming(exerciseID) && buildSpeed(stat, shown)?.value,
      level && formatLevel(level),
      calories && formatCalories(Math.round(calories)),
    ];
    // Drops `undefined`, `false` and 0, so a missing value leaves no stray comma.
    return values.filter(Boolean).join(', ');
  };
