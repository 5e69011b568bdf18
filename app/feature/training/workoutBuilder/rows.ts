import { createRest as createRestExercise, hasInlineRest } from '@/common/workouts/exercises';
import { MOVEMENTS } from '@/common/workouts/exerciseTags';
import { DEFAULT_ROUNDS, findGroupSets } from '@/common/workouts/groups';
import { buildStats } from '@/common/workouts/stats';
import { generateID } from '@/common/workouts/trackingIds';
import {
  type BuilderExercise,
  type BuilderItem,
  type Exercise,
  type ExerciseDef,
  RECORD_TYPES,
  type SupersetType,
  type WorkoutExercise,
  WorkoutType,
} from '@/common/workouts/types';
import type { ItemValues } from '@/feature/training/workoutBuilder/actions';

/* The rows of the builder: conversion from and to a stored workout, and the changes of rows. In the builder, a group is one
   row that contains its members. In a stored workout, the exercises of a group only have the same group number. */

export type BuilderGroup = Extract<BuilderItem, { type: 'superset' }>;
type GroupType = BuilderGroup['supersetType'];

export const isSet = (row: BuilderItem): row is BuilderGroup => row.type === 'superset';
export const byTrackingId =
  ({ listTrackingId }: Pick<BuilderItem, 'listTrackingId'>) =>
  (row: Pick<BuilderItem, 'listTrackingId'>) =>
    row.listTrackingId === listTrackingId;

// Functions that create the rows for new exercises

const { ALTERNATING, CONTRA_LATERAL, IPSI_LATERAL, UNI_LATERAL } = MOVEMENTS;

/** Tells whether the exercise is done separately for each side. */
export const exerciseWithSide = ({ tags = [] }: Pick<Exercise, 'tags'>) => {
  const has = (...movements: string[]) => tags.some(({ name }) => movements.includes(name));
  return has(UNI_LATERAL, CONTRA_LATERAL, IPSI_LATERAL) && !has(ALTERNATING);
};

export const createExercise = (
  exercise: Exercise,
  inlineRestTime: number | null,
  type: WorkoutType,
  side?: ExerciseDef['side'],
): BuilderExercise => {
  const { recordType } = exercise;
  const isDoneOnce = recordType === RECORD_TYPES.CARDIO || recordType === RECORD_TYPES.GENERAL;
  return {
    listTrackingId: generateID(),
    type: 'exercise',
    exercise: {
      ...exercise,
      sets: isDoneOnce ? 1 : 3,
      target: undefined,
      intervalTime: 60,
      restTime: hasInlineRest(type, recordType) ? inlineRestTime : 0,
      side,
    },
  };
};

/** Returns the rows for a new exercise. An interval workout has a separate row for each side of the body. */
export const createExercises = (exercise: Exercise, inlineRestTime: number | null, type: WorkoutType) =>
  type === WorkoutType.WorkoutInterval && exerciseWithSide(exercise)
    ? (['left', 'right'] as const).map((side) => createExercise(exercise, inlineRestTime, type, side))
    : [createExercise(exercise, inlineRestTime, type)];

export const createRest = (seconds: number): BuilderExercise => ({
  listTrackingId: generateID(),
  type: 'rest',
  exercise: createRestExercise(seconds),
});

// Functions that convert a stored workout into rows, and rows into a stored workout

export const convertExercisesToData = (exercises: readonly WorkoutExercise[] = [], type: WorkoutType) => {
  const rows: BuilderItem[] = [];
  const groups = new Map<number, BuilderGroup>();
  for (const { def, dailyExerciseID, stats } of exercises) {
    const row: BuilderExercise = {
      listTrackingId: generateID(),
      type: def.recordType === RECORD_TYPES.REST ? 'rest' : 'exercise',
      exercise: def,
      dailyExerciseID,
      stats,
    };
    const { superSetID = 0, supersetType } = def;
    const group = groups.get(superSetID);
    if (group) {
      group.exercises.push(row);
    } else if (superSetID > 0) {
      const isCircuit = type === WorkoutType.WorkoutInterval || supersetType === 'circuit';
      const opened: BuilderGroup = {
        listTrackingId: generateID(),
        type: 'superset',
        supersetType: isCircuit ? 'circuit' : 'superset',
        sets: def.sets || findGroupSets(exercises, superSetID) || DEFAULT_ROUNDS,
        exercises: [row],
      };
      groups.set(superSetID, opened);
      rows.push(opened);
    } else {
      rows.push(row);
    }
  }
  return rows;
};

/** Converts the rows into the exercises of a stored workout. Groups get new numbers from 1, in the order of the list. */
export const buildExercises = (rows: readonly BuilderItem[], type: WorkoutType, rounds = DEFAULT_ROUNDS) => {
  const toEntry = (
    { exercise, dailyExerciseID, stats }: BuilderExercise,
    sets: number | undefined,
    superSetID: number,
    supersetType: SupersetType,
  ): WorkoutExercise => {
    const entry = { def: { ...exercise, superSetID, supersetType }, dailyExerciseID, stats };
    // In a circuit workout, use its number of rounds instead of the exercise's sets. Otherwise the results of the last rounds
    // would be lost.
    return buildStats(entry, type === WorkoutType.WorkoutCircuit ? rounds : sets, type);
  };
  const groups = rows.filter(isSet);
  return rows.flatMap((row) =>
    isSet(row)
      ? row.exercises.map((member) => toEntry(member, row.sets, groups.indexOf(row) + 1, row.supersetType))
      : toEntry(row, row.exercise.sets, 0, 'none'),
  );
};

// Functions that change rows

export const updateExercise =
  (values: ItemValues) =>
  (row: BuilderExercise): BuilderExercise => ({ ...row, exercise: { ...row.exercise, ...values } });

export const splitSelectedExercises = (rows: readonly BuilderItem[], selected: readonly string[]) => {
  const isSelected = ({ listTrackingId }: BuilderItem) => selected.includes(listTrackingId);
  return { exercises: rows.filter(isSelected), rest: rows.filter((row) => !isSelected(row)) };
};

/** All members of a group get its number of sets. In a superset, only the last exercise has a rest. */
const updatedExercises = (
  type: WorkoutType,
  members: readonly BuilderExercise[],
  sets: number,
  supersetType: GroupType,
) =>
  members.map((member, index) => {
    const goesOn = supersetType === 'superset' && index < members.length - 1;
    const restsInline = hasInlineRest(type, member.exercise.recordType);
    return updateExercise(goesOn && restsInline ? { sets, restTime: 0 } : { sets })(member);
  });

const toMembers = (row: BuilderItem) => (isSet(row) ? row.exercises : [row]);

/** Creates a group from these rows. It gets the highest number of sets among them, so that no planned set is lost. */
export const createSuperSet = (
  rows: readonly BuilderItem[],
  type: WorkoutType,
  supersetType: GroupType,
): BuilderGroup => {
  const members = rows.flatMap(toMembers);
  const sets = Math.max(...members.map(({ exercise }) => exercise.sets ?? 0)) || DEFAULT_ROUNDS;
  return {
    listTrackingId: generateID(),
    type: 'superset',
    supersetType,
    sets,
    exercises: updatedExercises(type, members, sets, supersetType),
  };
};

/** Moves all selected rows into the first selected group, in the order of the list. The group keeps its position. */
export const mergeWithSuperSet = (
  rows: readonly BuilderItem[],
  selected: readonly BuilderItem[],
  group: BuilderGroup,
  type: WorkoutType,
) => {
  const { sets, supersetType } = group;
  const exercises = updatedExercises(type, selected.flatMap(toMembers), sets, supersetType);
  return rows.flatMap((row): BuilderItem[] => {
    if (row === group) return [{ ...group, exercises }];
    return selected.includes(row) ? [] : [row];
  });
};
