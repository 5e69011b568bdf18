import { hasInlineRest } from '@/common/workouts/exercises';
import { targetText } from '@/common/workouts/exerciseTexts';
import { circuit } from '@/common/workouts/groups';
import { type BuilderExercise, type BuilderItem, RECORD_TYPES, WorkoutType } from '@/common/workouts/types';
import { formatIntervalTimeShort } from '@/common/workouts/workoutTimes';
import { strings } from '@/core/strings/strings';
import type { BuilderGroup } from '@/feature/training/workoutBuilder/rows';

const texts = strings.workoutControls;

/** The actions of a row's buttons. */
export type RowAction =
  'openExercise' | 'select' | 'ungroup' | 'restTime' | 'intervalTime' | 'sets' | 'rounds' | 'target' | 'cardioTarget';
export type RowEvent = { item: BuilderItem; actionType: RowAction };

/** A button that shows a value of the row. A press opens its editor. */
export type RowButton = { type: RowAction; text: string };

const { CARDIO, GENERAL } = RECORD_TYPES;
const { WorkoutCircuit, WorkoutInterval, WorkoutRegular } = WorkoutType;

/**
 * Returns the button for the sets or the duration of an exercise. `undefined` if the exercise has no own number of
 * sets, for example because its group sets the number.
 */
const buildDuration = (
  type: WorkoutType,
  { recordType, sets = 0, intervalTime }: BuilderExercise['exercise'],
  isMember: boolean,
): RowButton | undefined => {
  if (type === WorkoutInterval) return { type: 'intervalTime', text: formatIntervalTimeShort(intervalTime) };
  if (type === WorkoutCircuit || isMember || recordType === GENERAL) return undefined;
  return { type: 'sets', text: texts.sets(sets) };
};

/** Returns the buttons of an exercise. Some may be missing. */
export const buildExerciseButtons = (
  type: WorkoutType,
  { exercise }: BuilderExercise,
  isMember: boolean,
  userAge?: number,
) => ({
  duration: buildDuration(type, exercise, isMember),
  target: {
    type: exercise.recordType === CARDIO ? 'cardioTarget' : 'target',
    text: targetText(type, exercise, userAge) || texts.setTarget,
  } satisfies RowButton,
  rest: hasInlineRest(type, exercise.recordType)
    ? ({ type: 'restTime', text: formatIntervalTimeShort(exercise.restTime) } satisfies RowButton)
    : undefined,
});

/** Returns the button for the number of sets or rounds of a group. */
export const buildGroupButton = (type: WorkoutType, { supersetType, sets }: BuilderGroup): RowButton =>
  circuit(type, supersetType) ? { type: 'rounds', text: texts.rounds(sets) } : { type: 'sets', text: texts.sets(sets) };

type Chosen = readonly BuilderItem[];
/**
 * Tells whether the selected rows can form a superset or a circuit. If one of them is already a group, the other rows
 * are added to it. So it must have the same type.
 */
const supersetTypeEnabled = (chosen: Chosen, supersetType: BuilderGroup['supersetType']) =>
  chosen.length > 1 && chosen.every((row) => row.type !== 'superset' || row.supersetType === supersetType);

/**
 * Tells for each grouping button whether it is enabled for the selected rows. `undefined` if this type of workout
 * doesn't have the button.
 */
export const buildGrouping = (type: WorkoutType, chosen: Chosen) => ({
  // In interval workouts, all groups are circuits.
  superset: type === WorkoutRegular ? supersetTypeEnabled(chosen, 'superset') : undefined,
  // A circuit workout is already one group.
  circuit: type === WorkoutCircuit ? undefined : supersetTypeEnabled(chosen, 'circuit'),
});
