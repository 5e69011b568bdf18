import { formatTime } from '@/common/dates/timeHelpers';
import { roundToHundredths } from '@/common/units/rounding';
import type { UnitsRecord } from '@/common/units/types';
import { repsUnit } from '@/common/units/units';
import type { RecordType, WorkoutSetStat } from '@/common/workouts/types';

type StatText = (stat: WorkoutSetStat, units: Pick<UnitsRecord, 'unitWeight'>) => string;

const MISSING = '-';
const nothing: StatText = () => '';
const time: StatText = ({ time: seconds }) => (seconds === undefined ? '' : formatTime(seconds, true));

/** A number of repetitions or a time, with a weight: "12 x 50 kg", "- x 50 kg". */
const withWeight =
  (count: StatText): StatText =>
  (stat, units) => {
    const counted = count(stat, units);
    if (!counted && stat.weight === undefined) return '';
    // The weight may have been converted from another unit, so round it.
    const weight = stat.weight === undefined ? MISSING : roundToHundredths(stat.weight);
    return `${counted || MISSING} x ${weight} ${units.unitWeight}`;
  };

/** The recorded values of a set as text, for each record type. Empty if nothing was recorded. */
export const statTextBuilders: Record<RecordType, StatText> = {
  strength: withWeight(({ reps }) => String(reps ?? '')),
  endurance: ({ reps }) => (reps === undefined ? '' : `${reps} ${repsUnit(reps)}`),
  timedFasterBetter: time,
  timedLongerBetter: time,
  timedStrength: withWeight(time),
  /** Cardio has too many values for one line. They are shown in rows. */
  cardio: nothing,
  general: nothing,
  rest: nothing,
};
