import {
  type Exercise,
  type ExerciseDef,
  RECORD_TYPES,
  type RecordType,
  type WorkoutExercise,
  WorkoutType,
} from '@/common/workouts/types';
import { readList } from '@/core/server/readList';

const recordTypes: readonly unknown[] = Object.values(RECORD_TYPES);

/**
 * An exercise as it came from the server. Where that doesn't say what is written down of it, or says it in a way that is
 * newer than this app, it is nothing.
 */
export const readExercise = <Sent extends Exercise>(exercise: Sent): Sent => ({
  ...exercise,
  recordType: recordTypes.includes(exercise.recordType) ? exercise.recordType : RECORD_TYPES.GENERAL,
});

/** The entries of a workout as they came from the server. */
export const readEntries = (entries: WorkoutExercise[] = []) =>
  readList(entries, 'def').map((entry) => ({ ...entry, def: readExercise(entry.def) }));

/** Every rest of every workout is this exercise, and only its length differs. */
export const createRest = (seconds: number): ExerciseDef => ({
  id: 326,
  name: 'Rest',
  recordType: RECORD_TYPES.REST,
  intervalTime: seconds,
  videoType: 'none',
  version: '1900-01-05 00:00:00',
});

/** Can the exercise itself ask for a rest after each set? In other workouts a rest is an entry of its own. */
export const hasInlineRest = (type: WorkoutType, recordType: RecordType) =>
  recordType !== RECORD_TYPES.GENERAL &&
  recordType !== RECORD_TYPES.REST &&
  type !== WorkoutType.WorkoutInterval &&
  type !== WorkoutType.WorkoutCircuit;

/** Makes a test for the same entry in another copy of its workout. */
export const dailyExerciseById =
  ({ dailyExerciseID, def }: WorkoutExercise<unknown>) =>
  (other: WorkoutExercise<unknown>) =>
    Boolean(dailyExerciseID && other.dailyExerciseID === dailyExerciseID) ||
    Boolean(def.listTrackingId && other.def.listTrackingId === def.listTrackingId);
