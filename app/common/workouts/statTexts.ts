import { formatTime } from '@/common/dates/timeHelpers';
import { roundToHundredths } from '@/common/units/rounding';
import type { UnitsRecord } from '@/common/units/types';
import { repsUnit } from '@/common/units/units';
import type { RecordType, WorkoutSetStat } from '@/common/workouts/types';

type StatText = (stat: WorkoutSetStat, units: Pick<UnitsRecord, 'unitWeight'>) => string;

const MISSING = '-';
const nothing: StatText = () => '';
const time: StatText = ({ time: seconds }) => (seconds === undefined ? '' : formatTime(seconds, true));

/** A number of times, or a time, with a weight: "12 x 50 kg", "- x 50 kg". */
const withWeight =
  (count: StatText): StatText =>
  (stat, units) => {
    const counted = count(stat, units);
    if (!counted && stat.weight === undefined) return '';
    // It may have been written down in other units.
    const weight = stat.weight === undefined ? MISSING : roundToHundredths(stat.weight);
    return `${counted || MISSING} x ${weight} ${units.unitWeight}`;
  };

/** What was written down of a set, by the exercise's record type. Empty when it was nothing. */
export const statTextBuilders: Record<RecordType, StatText> = {
  strength: withWeight(({ reps }) => String(reps ?? '')),
  endurance: ({ reps }) => (reps === undefined ? '' : `${reps} ${repsUnit(reps)}`),
  timedFasterBetter: time,
  timedLongerBetter: time,
  timedStrength: withWeight(time),
  /** Its many values have a line each. */
  cardio: nothing,
  general: nothing,
  rest: nothing,
};
