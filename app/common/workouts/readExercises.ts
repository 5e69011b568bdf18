import { type Exercise, RECORD_TYPES, type WorkoutExercise } from '@/common/workouts/types';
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
  readList(entries, (entry) => ({ ...entry, def: readExercise(entry.def) }), 'def');
