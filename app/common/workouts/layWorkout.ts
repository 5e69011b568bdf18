import { hasEnteredStats } from '@/common/workouts/stats';
import type { DailyWorkout, WorkoutExercise } from '@/common/workouts/types';
import { layOver } from '@/core/server/layOver';
import type { Edit } from '@/core/server/types';

type Workout = DailyWorkout<number | null>;
type Entry = WorkoutExercise<number | null>;

/** What tells the entries of a day's workout apart. */
export const dayKeys = { exercises: 'dailyExerciseID', stats: 'setID' };

/**
 * Gives the entries of a day's workout that was edited the ids that they have by now.
 *
 * An entry that the server doesn't know by its id is the one there with the same exercise that wasn't seen, if there is
 * one: ids change when the workout gets another one, and a new entry may have arrived with a save whose answer got lost.
 * What was taken out stays in if it was done meanwhile.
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

/** Lays what a user has changed of a day's workout over what the server has by now. */
export const layWorkout = (edit: Edit<Workout>, latest: Workout): Workout => {
  const { seen, edited } = alignDay(edit, latest);
  return layOver(seen, edited, latest, dayKeys);
};
