import { hasInlineRest } from '@/common/workouts/exercises';
import { targetText } from '@/common/workouts/exerciseTexts';
import { circuit } from '@/common/workouts/groups';
import { type BuilderExercise, type BuilderItem, RECORD_TYPES, WorkoutType } from '@/common/workouts/types';
import { formatIntervalTimeShort } from '@/common/workouts/workoutTimes';
import { strings } from '@/core/strings/strings';
import type { BuilderGroup } from '@/feature/training/workoutBuilder/rows';

const texts = strings.workoutControls;

/** What can be pressed in a row. */
export type RowAction =
  'openExercise' | 'select' | 'ungroup' | 'restTime' | 'intervalTime' | 'sets' | 'rounds' | 'target' | 'cardioTarget';
export type RowEvent = { item: BuilderItem; actionType: RowAction };

/** A button that shows a value of the row, and opens its editor. */
export type RowButton = { type: RowAction; text: string };

const { CARDIO, GENERAL } = RECORD_TYPES;
const { WorkoutCircuit, WorkoutInterval, WorkoutRegular } = WorkoutType;

/** How often an exercise is done, or how long. A group, or a workout that is one, says it for its members. */
const buildDuration = (
  type: WorkoutType,
  { recordType, sets = 0, intervalTime }: BuilderExercise['exercise'],
  isMember: boolean,
): RowButton | undefined => {
  if (type === WorkoutInterval) return { type: 'intervalTime', text: formatIntervalTimeShort(intervalTime) };
  if (type === WorkoutCircuit || isMember || recordType === GENERAL) return undefined;
  return { type: 'sets', text: texts.sets(sets) };
};

/** The buttons of an exercise, as far as it has them. */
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

/** How often the group is done. */
export const buildGroupButton = (type: WorkoutType, { supersetType, sets }: BuilderGroup): RowButton =>
  circuit(type, supersetType) ? { type: 'rounds', text: texts.rounds(sets) } : { type: 'sets', text: texts.sets(sets) };

type Chosen = readonly BuilderItem[];
/** Rows join a group that is chosen with them, so it must be of the kind that is asked for, and the only kind. */
const supersetTypeEnabled = (chosen: Chosen, supersetType: BuilderGroup['supersetType']) =>
  chosen.length > 1 && chosen.every((row) => row.type !== 'superset' || row.supersetType === supersetType);

/** Which controls there are for this kind of workout, and whether they can do anything with the chosen rows. */
export const buildGrouping = (type: WorkoutType, chosen: Chosen) => ({
  // By the clock, every group is done in rounds.
  superset: type === WorkoutRegular ? supersetTypeEnabled(chosen, 'superset') : undefined,
  // A circuit workout is one group already.
  circuit: type === WorkoutCircuit ? undefined : supersetTypeEnabled(chosen, 'circuit'),
});
