import { hasEnteredStats } from '@/common/workouts/stats';
import type { DailyWorkout, WorkoutExercise } from '@/common/workouts/types';
import { mergeEdit } from '@/core/server/mergeEdit';
import type { Edit } from '@/core/server/types';

type Workout = DailyWorkout<number | null>;
type Entry = WorkoutExercise<number | null>;

/** The fields that identify exercises and sets when two versions of a day's workout are merged. */
export const dayKeys = { exercises: 'dailyExerciseID', stats: 'setID' };

/**
 * Puts the server's current exercise ids into an edit of a day's workout, because the ids change when the workout is
 * replaced. If the server doesn't know an exercise by its id, the function looks for a new entry with the same
 * exercise: it may have been added although the response was lost. An exercise that the user has removed stays if
 * results have been recorded for it since.
 */
export const alignDay = ({ seen, edited }: Edit<Workout>, latest: Workout): Edit<Workout> => {
  const entries = latest.exercises ?? [];
  const seenIds = new Set(seen.exercises?.map(({ dailyExerciseID }) => dailyExerciseID));
  const others = entries.filter(({ dailyExerciseID }) => !seenIds.has(dailyExerciseID));
  const takeId = ({ def, dailyExerciseID }: Entry) => {
    const place = others.findIndex((other) => other.def.id === def.id);
    return place < 0 ? dailyExerciseID : others.splice(place, 1)[0].dailyExerciseID;
  };

  const known = new Set(entries.map(({ dailyExerciseID }) => dailyExerciseID));
  const gone = seen.exercises?.filter(({ dailyExerciseID }) => !known.has(dailyExerciseID)) ?? [];
  const newIds = new Map(gone.map((entry) => [entry.dailyExerciseID, takeId(entry)]));
  const rename = (workout: Workout): Workout => ({
    ...workout,
    exercises: workout.exercises?.map((entry) => ({
      ...entry,
      dailyExerciseID: entry.dailyExerciseID
        ? (newIds.get(entry.dailyExerciseID) ?? entry.dailyExerciseID)
        : takeId(entry),
    })),
  });
  const [before, mine] = [rename(seen), rename(edited)];
  const find = ({ exercises }: Workout, { dailyExerciseID }: Entry) =>
    exercises?.find((entry) => entry.dailyExerciseID === dailyExerciseID);
  const isDoneMeanwhile = (entry: Entry) => {
    const known = find(before, entry);
    return (
      known && !find(mine, entry) && !hasEnteredStats({ exercises: [known] }) && hasEnteredStats({ exercises: [entry] })
    );
  };
  const done = entries.filter(isDoneMeanwhile);
  if (done.length) mine.exercises = [...(mine.exercises ?? []), ...done];
  return { seen: before, edited: mine };
};

/** Merges the user's changes of a day's workout into the server's current version. */
export const mergeWorkout = (edit: Edit<Workout>, latest: Workout): Workout => {
  const { seen, edited } = alignDay(edit, latest);
  return mergeEdit(seen, edited, latest, dayKeys);
};
