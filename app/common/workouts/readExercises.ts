import { type Exercise, RECORD_TYPES, type WorkoutExercise } from '@/common/workouts/types';
import { readList } from '@/core/server/readList';

const recordTypes: readonly unknown[] = Object.values(RECORD_TYPES);

/**
 * Prepares an exercise from the server. If its record type is missing, or is a newer one that this version of the app doesn't
 * know, nothing can be recorded for it.
 */
export const readExercise = <Sent extends Exercise>(exercise: Sent): Sent => ({
  ...exercise,
  recordType: recordTypes.includes(exercise.recordType) ? exercise.recordType : RECORD_TYPES.GENERAL,
});

/** The exercises of a workout from the server. Leaves out invalid ones. */
export const readEntries = (entries: WorkoutExercise[] = []) =>
  readList(entries, (entry) => ({ ...entry, def: readExercise(entry.def) }), 'def');
