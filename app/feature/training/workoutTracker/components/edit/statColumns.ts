import type { UnitsRecord } from '@/common/units/types';
import { shortText } from '@/common/units/units';
import { isTimeCardio } from '@/common/workouts/cardioActivities';
import { formatUnitsByExercise } from '@/common/workouts/cardioDistances';
import { RECORD_TYPES, type RecordType, type StatName } from '@/common/workouts/types';
import { strings } from '@/core/strings/strings';
import type { TimePart } from '@/feature/training/workoutTracker/stats/types';

const { stats: titles } = strings.workoutControls;

/** One input of a set. */
export type StatColumn = {
  title: string;
  name: StatName;
  /** A time has an input for each part. */
  part?: TimePart;
  /** It takes whole numbers only. */
  isWhole?: boolean;
  /** A further digit of a time would follow on what has run over into the next part. */
  digits?: number;
  /** It has no hours beside it, so the minutes go past 59. */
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

/** What is written down of a set, from left to right. Cardio has a line for each of its values. */
export const statColumns: Record<RecordType, (units: UnitsRecord) => StatColumn[]> = {
  [RECORD_TYPES.STRENGTH]: (units) => [reps, weight(units)],
  [RECORD_TYPES.ENDURANCE]: () => [reps],
  [RECORD_TYPES.TIMED_FASTER_BETTER]: timed,
  [RECORD_TYPES.TIMED_LONGER_BETTER]: timed,
  // Four inputs beside the timer of a target would be too narrow.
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
