/*
 * Checks how the flat exercise list of a workout becomes a sequence of single exercises and
 * groups, how many set entries each exercise receives, and how a group is titled. In the input, a
 * group is nothing but a `superSetID` shared by exercises, which needn't be neighbours. `read`
 * flattens the composed result into short strings, so that order, group number and sets are
 * compared together. The last test covers which recorded values count as entered.
 */
import { composeExercises, isSuperSet, superSetTitle } from '@/common/workouts/groups';
import { hasEnteredStats } from '@/common/workouts/stats';
import type { ExerciseDef, Workout, WorkoutExercise, WorkoutType } from '@/common/workouts/types';

/**
 * The repetitions are ten times the set's number, so a value tells which set it came from: 30
 * belongs to set 3.
 */
const entry = (id: number, def: Partial<ExerciseDef> = {}, setIDs: number[] = []): WorkoutExercise => ({
  def: { id, name: `Exercise ${id}`, recordType: 'strength', sets: 3, ...def },
  stats: setIDs.map((setID) => ({ setID, reps: 10 * setID })),
});
const group = (superSetID: number, sets: number): Partial<ExerciseDef> => ({
  superSetID,
  sets,
  supersetType: 'superset',
});
const workout = (type: WorkoutType, exercises: WorkoutExercise[], rounds?: number): Workout => ({
  name: 'Push day',
  type,
  exercises,
  rounds,
});

/** Describes the exercises: "2x3: 1 4" is group 2 with three sets of the exercises 1 and 4. */
const read = (composed: ReturnType<typeof composeExercises>) =>
  composed.map((one) =>
    isSuperSet(one)
      ? `${one.superSetID}x${one.sets}: ${one.exercises.map(({ def }) => def.id).join(' ')}`
      : String(one.def.id),
  );

// In the circuit row, exercise 2 brings its own group 4 with 9 sets. Both are ignored: the group
// gets number 1 and takes its 2 sets from the workout's rounds.
test.each<[string, Workout, string[]]>([
  [
    'a group stands at the place of its first exercise',
    workout('workoutRegular', [entry(1, group(2, 3)), entry(2), entry(3, group(1, 4)), entry(4, group(2, 3))]),
    ['2x3: 1 4', '2', '1x4: 3'],
  ],
  [
    'a rest at the beginning of a group doesn’t set the number of its sets',
    workout('workoutRegular', [entry(1, { ...group(1, 0), sets: undefined }), entry(2, group(1, 4))]),
    ['1x4: 1 2'],
  ],
  [
    'a circuit workout is always one group',
    workout('workoutCircuit', [entry(1), entry(2, group(4, 9)), entry(3)], 2),
    ['1x2: 1 2 3'],
  ],
  ['a circuit workout without a number of rounds has three', workout('workoutCircuit', [entry(1)]), ['1x3: 1']],
  ['a workout can be empty', { name: 'New', type: 'workoutRegular' }, []],
])('%s', (_, given, expected) => {
  expect(read(composeExercises(given))).toEqual(expected);
});

test('each exercise has an entry for each of its sets, and keeps the recorded values', () => {
  const exercises = [entry(1, { sets: 2 }, [1, 2, 3, 4]), entry(2, group(1, 3), [2]), entry(3, { sets: undefined })];
  const stats = (type: WorkoutType) =>
    composeExercises(workout(type, exercises, 4))
      .flatMap((one) => (isSuperSet(one) ? one.exercises : [one]))
      .map((one) => one.stats?.map(({ setID, reps }) => reps ?? `new ${setID}`));
  // Exercise 1 has 2 sets, so its recorded sets 3 and 4 are left out. Exercise 2 only has set 2
  // recorded and gets new entries around it.
  expect(stats('workoutRegular')).toEqual([[10, 20], ['new 1', 20, 'new 3'], []]);
  // In an interval workout, an exercise outside a group is done once.
  expect(stats('workoutInterval')).toEqual([[10], ['new 1', 20, 'new 3'], ['new 1']]);
  expect(stats('workoutCircuit')[0]).toEqual([10, 20, 30, 40]);
  // Composing must not shorten the given list, or the recorded sets 3 and 4 would be lost from the
  // workout itself.
  expect(exercises[0].stats).toHaveLength(4);
});

// The workout type can outweigh the group type: a superset in an interval workout is done in
// rounds and is therefore called a circuit.
test.each<[WorkoutType, ExerciseDef['supersetType'], number, string]>([
  ['workoutRegular', 'superset', 1, 'Superset of 1 set'],
  ['workoutRegular', 'circuit', 3, 'Circuit of 3 rounds'],
  ['workoutInterval', 'superset', 1, 'Circuit of 1 round'],
  ['workoutInterval', 'none', 2, 'Superset of 2 sets'],
  ['workoutCircuit', 'circuit', 4, 'Perform as a circuit workout of 4 rounds'],
])('in a %s a group of type %s with %i set(s) is titled "%s"', (type, supersetType = 'none', sets, title) => {
  expect(superSetTitle(type, { supersetType, sets })).toBe(title);
});

test("a recorded 0 counts as entered, and an emptied field doesn't", () => {
  const withStat = (stat: object) => ({ exercises: [{ def: entry(1).def, stats: [{ id: 7, setID: 1, ...stat }] }] });
  expect([{}, { reps: '', weight: null }, { reps: 0 }].map((stat) => hasEnteredStats(withStat(stat)))).toEqual([
    false,
    false,
    true,
  ]);
});
