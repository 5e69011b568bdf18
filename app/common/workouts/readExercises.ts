import { type Exercise, RECORD_TYPES, type WorkoutExercise } from '@/common/workouts/types';
import { readList } from '@/core/server/readList';

const recordTypes: readonly unknown[] = Object.values(RECORD_TYPES);

/**
 * Prepares an exercise from the server. If its record type is missing, or is a newer one that this version of the app doesn't
 * know, nothing can be recorded for it.
 */
export const readExercise = <Sent extends Exercise>(exercise: Sent): Sent =>
  recordTypes.includes(exercise.recordType)
    ? exercise
    : { ...exercise, recordType: RECORD_TYPES.GENERAL, newerRecordType: exercise.recordType };

/** The exercises of a workout from the server. Leaves out invalid ones. */
export const readEntries = (entries: WorkoutExercise[] = []) =>
  readList(entries, (entry) => ({ ...entry, def: readExercise(entry.def) }), 'def');

const toSentEntry = <Entry extends Pick<WorkoutExercise, 'def'>>(entry: Entry): Entry => {
  const { newerRecordType, ...def } = entry.def;
  if (!newerRecordType) return entry;
  // The user may have given the exercise another type since.
  const recordType = def.recordType === RECORD_TYPES.GENERAL ? newerRecordType : def.recordType;
  return { ...entry, def: { ...def, recordType } };
};
/** Returns the workout with the record types that the server has sent. Otherwise a save would replace the newer ones. */
export const withSentTypes = <Sent extends { exercises?: Pick<WorkoutExercise, 'def'>[] | null }>(
  workout: Sent,
): Sent => (workout.exercises ? { ...workout, exercises: workout.exercises.map(toSentEntry) } : workout);
