/*
 * Checks how `layWorkout` combines an edited day with the latest one, given the day as it was seen
 * before the edit. Each row lists the exercises of these three days and the list that must come
 * out. Only the exercises are compared, since `day` gives all the other fields the same values.
 */
import { layWorkout } from '@/common/workouts/layWorkout';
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
const day = (...exercises: WorkoutExercise[]): DailyWorkout => ({
  ...{ id: 5, workoutID: 7, userID: 11, name: 'Push', type: 'workoutRegular', date: '2026-03-05', status: 'scheduled' },
  exercises,
});

type Entries = WorkoutExercise[];
// In the second row, the first added exercise takes over id 2 and keeps its 8 repetitions, while
// its twin stays without an id. In the last row, the squat got its 8 repetitions after the day was
// seen, so it stays. The plank already had its 5 then, so its removal holds.
test.each<[what: string, seen: Entries, edited: Entries, latest: Entries, saved: Entries]>([
  [
    'results and another order go together',
    [entry(squat, 1), entry(row, 2)],
    [entry(row, 2), entry(squat, 1)],
    [entry(squat, 1, 8), entry(row, 2)],
    [entry(row, 2), entry(squat, 1, 8)],
  ],
  [
    'an added exercise whose save got no answer isn’t added twice, and a second one of its kind is',
    [entry(squat, 1)],
    [entry(squat, 1), entry(row, undefined, 8), entry(row)],
    [entry(squat, 1), entry(row, 2)],
    [entry(squat, 1), entry(row, 2, 8), entry(row)],
  ],
  [
    'entries that have got new ids are the same ones',
    [entry(squat, 1), entry(row, 2), entry(plank, 3)],
    [entry(squat, 1), entry(row, 2, 8)],
    [entry(squat, 11, 5), entry(row, 12), entry(plank, 13)],
    [entry(squat, 11, 5), entry(row, 12, 8)],
  ],
  [
    'an exercise that was taken out stays if it was done meanwhile',
    [entry(squat, 1), entry(row, 2), entry(plank, 3, 5)],
    [],
    [entry(squat, 1, 8), entry(row, 2), entry(plank, 3, 5)],
    [entry(squat, 1, 8)],
  ],
])('%s', (_, seen, edited, latest, saved) => {
  expect(layWorkout({ seen: day(...seen), edited: day(...edited) }, day(...latest)).exercises).toEqual(saved);
});
