import {
  type ExerciseDef,
  RECORD_TYPES,
  type RecordType,
  type WorkoutExercise,
  WorkoutType,
} from '@/common/workouts/types';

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
