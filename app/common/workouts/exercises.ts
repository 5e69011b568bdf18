import {
  type ExerciseDef,
  RECORD_TYPES,
  type RecordType,
  type WorkoutExercise,
  WorkoutType,
} from '@/common/workouts/types';

/** Creates a rest. All rests are the same exercise and differ only in length. */
export const createRest = (seconds: number): ExerciseDef => ({
  id: 326,
  name: 'Rest',
  recordType: RECORD_TYPES.REST,
  intervalTime: seconds,
  videoType: 'none',
  version: '1900-01-05 00:00:00',
});

/**
 * True if the rest after each set can be a part of the exercise. In interval and circuit workouts, each rest is an
 * exercise of its own.
 */
export const hasInlineRest = (type: WorkoutType, recordType: RecordType) =>
  recordType !== RECORD_TYPES.GENERAL &&
  recordType !== RECORD_TYPES.REST &&
  type !== WorkoutType.WorkoutInterval &&
  type !== WorkoutType.WorkoutCircuit;

/** Returns a function that finds the same exercise in another copy of the workout. */
export const dailyExerciseById =
  ({ dailyExerciseID, def }: WorkoutExercise<unknown>) =>
  (other: WorkoutExercise<unknown>) =>
    Boolean(dailyExerciseID && other.dailyExerciseID === dailyExerciseID) ||
    Boolean(def.listTrackingId && other.def.listTrackingId === def.listTrackingId);
