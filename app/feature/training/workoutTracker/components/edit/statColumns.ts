import type { UnitsRecord } from '@/common/units/types';
import { shortText } from '@/common/units/units';
import { isTimeCardio } from '@/common/workouts/cardioActivities';
import { formatUnitsByExercise } from '@/common/workouts/cardioDistances';
import { RECORD_TYPES, type RecordType, type StatName } from '@/common/workouts/types';
import { strings } from '@/core/strings/strings';
import type { TimePart } from '@/feature/training/workoutTracker/stats/types';

const { stats: titles } = strings.workoutControls;

/** An input of a set. */
export type StatColumn = {
  title: string;
  name: StatName;
  /** Set for an input that contains a part of a time. */
  part?: TimePart;
  /** True if the input accepts only whole numbers. */
  isWhole?: boolean;
  /**
   * The maximum number of digits. In a part of a time, more digits would also change the next part: 100 seconds would
   * become 1:40.
   */
  digits?: number;
  /** True if the time has no input for hours. The minutes can then be greater than 59. */
  isWithoutHours?: boolean;
};

const reps: StatColumn = { title: titles.reps, name: 'reps', isWhole: true };
const weight = ({ unitWeight }: UnitsRecord): StatColumn => ({ title: unitWeight, name: 'weight' });
const toPart = (title: string, part: TimePart): StatColumn => ({ title, name: 'time', part, isWhole: true, digits: 2 });
const minutes = toPart(titles.minutes, 'm');
const seconds = toPart(titles.seconds, 's');
const time = [toPart(titles.hours, 'h'), minutes, seconds];

const timed = () => time;
const nothing = () => [];

/** Returns the inputs for a set, from left to right. Cardio has none here, because it shows each value on its own line. */
export const statColumns: Record<RecordType, (units: UnitsRecord) => StatColumn[]> = {
  [RECORD_TYPES.STRENGTH]: (units) => [reps, weight(units)],
  [RECORD_TYPES.ENDURANCE]: () => [reps],
  [RECORD_TYPES.TIMED_FASTER_BETTER]: timed,
  [RECORD_TYPES.TIMED_LONGER_BETTER]: timed,
  // Leave out the input for hours, because four inputs next to the timer would be too narrow.
  [RECORD_TYPES.TIMED_STRENGTH]: (units) => [
    { ...minutes, isWithoutHours: true, digits: 3 },
    { ...seconds, isWithoutHours: true },
    weight(units),
  ],
  [RECORD_TYPES.CARDIO]: nothing,
  [RECORD_TYPES.GENERAL]: nothing,
  [RECORD_TYPES.REST]: nothing,
};

export type CardioLine = { name: StatName; title: string; unit?: string; columns: StatColumn[] };

export const getCardioLines = (exerciseID: number, units: UnitsRecord): CardioLine[] => {
  const toLine = (name: StatName, unit?: string, isWhole?: boolean): CardioLine => {
    const title = titles[name as keyof typeof titles];
    return { name, title, unit, columns: [{ title, name, isWhole }] };
  };
  const { unitDistance } = formatUnitsByExercise(units, exerciseID);
  const isInMetres = unitDistance !== shortText(units.unitDistance);
  return [
    ...(isTimeCardio(exerciseID) ? [] : [toLine('distance', unitDistance, isInMetres)]),
    { name: 'time', title: titles.time, columns: time },
    ...(isTimeCardio(exerciseID) || isInMetres ? [] : [toLine('speed', `${unitDistance}/h`)]),
    toLine('level'),
    toLine('calories', undefined, true),
  ];
};
