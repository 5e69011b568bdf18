import { formatShortTime } from '@/common/dates/timeHelpers';
import { shortText } from '@/common/units/units';
import { getIntervalTargetTitle } from '@/common/workouts/cardioTargets';
import { type ExerciseDef, RECORD_TYPES, type TargetDetail, WorkoutType } from '@/common/workouts/types';
import { formatIntervalTimeShort } from '@/common/workouts/workoutTimes';
import { strings } from '@/core/strings/strings';

const { CARDIO, GENERAL, REST } = RECORD_TYPES;
const texts = strings.workoutControls;

/** All entered values of a target, regardless of its type. */
const detailText = ({ distance, distanceUnit, time, text }: TargetDetail) =>
  [distance && `${distance} ${shortText(distanceUnit ?? '')}`, time && formatShortTime(time), text]
    .filter(Boolean)
    .join(', ');

/** The target of an exercise as text. */
export const targetText = (
  type: WorkoutType,
  { recordType, target = '', targetDetail }: ExerciseDef,
  userAge?: number,
) => {
  if (!targetDetail) return target;
  const isInterval = type === WorkoutType.WorkoutInterval;
  if (isInterval && recordType === CARDIO) return getIntervalTargetTitle(targetDetail, userAge);
  return detailText(targetDetail) || target;
};

/**
 * Returns the number of sets or the duration of an exercise as text. Not used for an exercise in a group, since the
 * group defines the number of sets.
 */
const lengthText = (type: WorkoutType, { recordType, sets = 0, intervalTime }: ExerciseDef, hasTime: boolean) => {
  if (recordType === GENERAL) return '';
  if (type === WorkoutType.WorkoutInterval) return hasTime ? formatIntervalTimeShort(intervalTime) : '';
  return sets > (recordType === CARDIO ? 1 : 0) ? texts.sets(sets) : '';
};

const buildSummary =
  (hasTime: boolean) => (type: WorkoutType, def: ExerciseDef, isGrouped: boolean, userAge?: number) => {
    if (def.recordType === REST) return '';
    const length = isGrouped ? '' : lengthText(type, def, hasTime);
    const aim = [def.side && texts.sides[def.side], targetText(type, def, userAge)].filter(Boolean).join(', ');
    return [length, aim].filter(Boolean).join(' x ');
  };

/**
 * Describes an exercise in one line, such as "3 sets x 12 reps". Use it in rows that show the interval time elsewhere.
 */
export const targetWithDurationText = buildSummary(false);
/** Describes an exercise in one line, with its interval time: "45s x Left side". */
export const workoutExerciseDetailsText = buildSummary(true);
