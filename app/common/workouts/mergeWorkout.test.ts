/*
 * Runs edits of a day's workout through `mergeWorkout` against a newer server version and compares
 * the exercises that come out. A case consists of four lists: what the user saw, what the user
 * made of it, what the server has by now and what should be saved.
 */
import { mergeWorkout } from '@/common/workouts/mergeWorkout';
import type { DailyWorkout, WorkoutExercise } from '@/common/workouts/types';

const squat = 70;
const row = 71;
const plank = 72;

/** Creates an exercise by its id, its id within the day, and the repetitions of its only set. */
const entry = (exercise: number, dailyExerciseID?: number, reps?: number): WorkoutExercise => ({
  def: { id: exercise, name: `Exercise ${exercise}`, recordType: 'strength', sets: 1 },
  dailyExerciseID,
  stats: [{ setID: 1, reps }],
});
/**
 * All versions share the same fields, so a case differs only in its exercises.
 */
const day = (...exercises: WorkoutExercise[]): DailyWorkout => ({
  ...{ id: 5, workoutID: 7, userID: 11, name: 'Push', type: 'workoutRegular', date: '2026-03-05', status: 'scheduled' },
  exercises,
});

type Entries = WorkoutExercise[];
// In the case with the lost response, the first new row takes id 2 from the server's entry. No row
// is left for the second, so it keeps no id. In the last case, squat comes back because its 8
// repetitions are new, while plank already had its 5 when the user removed it.
test.each<[what: string, seen: Entries, edited: Entries, latest: Entries, saved: Entries]>([
  [
    'merges new results with a changed order',
    [entry(squat, 1), entry(row, 2)],
    [entry(row, 2), entry(squat, 1)],
    [entry(squat, 1, 8), entry(row, 2)],
    [entry(row, 2), entry(squat, 1, 8)],
  ],
  [
    'an added exercise isn’t added again after a lost response, but a second one of the same kind is',
    [entry(squat, 1)],
    [entry(squat, 1), entry(row, undefined, 8), entry(row)],
    [entry(squat, 1), entry(row, 2)],
    [entry(squat, 1), entry(row, 2, 8), entry(row)],
  ],
  [
    'finds exercises whose ids have changed',
    [entry(squat, 1), entry(row, 2), entry(plank, 3)],
    [entry(squat, 1), entry(row, 2, 8)],
    [entry(squat, 11, 5), entry(row, 12), entry(plank, 13)],
    [entry(squat, 11, 5), entry(row, 12, 8)],
  ],
  [
    'a removed exercise stays if results have been recorded for it meanwhile',
    [entry(squat, 1), entry(row, 2), entry(plank, 3, 5)],
    [],
    [entry(squat, 1, 8), entry(row, 2), entry(plank, 3, 5)],
    [entry(squat, 1, 8)],
  ],
])('%s', (_, seen, edited, latest, saved) => {
  expect(mergeWorkout({ seen: day(...seen), edited: day(...edited) }, day(...latest)).exercises).toEqual(saved);
});
