/*
 * Checks how stored workouts become rows of the builder and how rows become a stored workout
 * again, mostly by a round trip through `convertExercisesToData` and `buildExercises`. The helpers
 * build short stored entries and print rows or entries as text, so that order and grouping can be
 * compared at a glance. The last test covers the starting values of newly added exercises.
 */
import type { BuilderItem, ExerciseDef, WorkoutExercise } from '@/common/workouts/types';
import { buildExercises, convertExercisesToData, createExercises, isSet } from '@/feature/training/workoutBuilder/rows';

/**
 * An explicit `sets: undefined` in `def` overrides the default of 3, which the rests below need.
 */
const entry = (name: string, def: Partial<ExerciseDef> = {}, more: Partial<WorkoutExercise> = {}): WorkoutExercise => ({
  def: { id: 1, name, recordType: 'strength', sets: 3, ...def },
  ...more,
});
/** Returns a text such as "squat [row press]". */
const show = (rows: readonly BuilderItem[]): string =>
  rows.map((row) => (isSet(row) ? `[${show(row.exercises)}]` : row.exercise.name)).join(' ');
const showStored = (exercises: readonly WorkoutExercise[]) =>
  exercises.map(({ def }) => `${def.name} ${def.superSetID} ${def.supersetType}`);

test('a group becomes one row at the position of its first exercise, and groups get new numbers', () => {
  // The members of group 9 are not adjacent: press stands between row and pause. The group number
  // 0 of curl means that it has no group.
  const stored = [
    entry('squat'),
    entry('row', { superSetID: 9, supersetType: 'superset' }),
    entry('press', { superSetID: 7, supersetType: 'circuit' }),
    entry('pause', { superSetID: 9, supersetType: 'superset', recordType: 'rest', sets: undefined }),
    entry('curl', { superSetID: 0 }),
  ];
  const rows = convertExercisesToData(stored, 'workoutRegular');
  expect(show(rows)).toBe('squat [row pause] [press] curl');
  expect(new Set(rows.map(({ listTrackingId }) => listTrackingId)).size).toBe(4);
  // Pause now directly follows row. Group 9 opens first and becomes 1, and group 7 becomes 2.
  expect(showStored(buildExercises(rows, 'workoutRegular'))).toEqual([
    'squat 0 none',
    'row 1 superset',
    'pause 1 superset',
    'press 2 circuit',
    'curl 0 none',
  ]);
});

test('a group that starts with a rest keeps all its sets', () => {
  const stats = [1, 2, 3, 4].map((setID) => ({ setID, reps: 8 }));
  // The rest opens the group but has no sets, so the number must come from row. Every member is
  // stored with the group's sets, and fewer than 4 would cut off results of row.
  const stored = [
    entry('pause', { superSetID: 1, recordType: 'rest', sets: undefined }),
    entry('row', { superSetID: 1, sets: 4 }, { stats }),
  ];
  const [, row] = buildExercises(convertExercisesToData(stored, 'workoutRegular'), 'workoutRegular');
  expect(row.stats).toEqual(stats);
});

test('in interval workouts, all groups are circuits', () => {
  // The type of the workout wins over the stored type of the group.
  const stored = [entry('squat', { superSetID: 4, supersetType: 'superset' })];
  const rows = convertExercisesToData(stored, 'workoutInterval');
  expect(showStored(buildExercises(rows, 'workoutInterval'))).toEqual(['squat 1 circuit']);
});

test('results are kept for the remaining sets, and for each round of a circuit workout', () => {
  const stats = [1, 2, 3, 4].map((setID) => ({ setID, reps: 10 + setID }));
  const rows = convertExercisesToData([entry('squat', { sets: 2 }, { dailyExerciseID: 5, stats })], 'workoutRegular');
  // The exercise has 2 sets but 4 results, so only the first two results remain.
  expect(buildExercises(rows, 'workoutRegular')[0]).toMatchObject({ dailyExerciseID: 5, stats: stats.slice(0, 2) });
  // Here the 5 rounds count instead of the 2 sets: all four results stay, and round 5 gets an
  // entry without reps.
  expect(buildExercises(rows, 'workoutCircuit', 5)[0].stats).toEqual([...stats, { setID: 5 }]);
});

const exercise = (recordType: ExerciseDef['recordType'], ...movements: string[]) => ({
  id: 7,
  name: 'Lunge',
  recordType,
  tags: movements.map((name) => ({ name, type: 'movement' as const })),
});

// Each case lists the expected rows with only the fields that matter. A one-sided exercise becomes
// two rows in an interval workout, but only one if it alternates or the workout is a circuit.
test.each([
  ['strength', 'workoutRegular', [], [{ sets: 3, restTime: 45 }]],
  ['strength', 'workoutCircuit', ['uniLateral'], [{ sets: 3, restTime: 0, side: undefined }]],
  ['cardio', 'workoutRegular', [], [{ sets: 1, restTime: 45 }]],
  ['general', 'workoutRegular', [], [{ sets: 1, restTime: 0 }]],
  ['strength', 'workoutInterval', ['uniLateral'], [{ side: 'left', intervalTime: 60 }, { side: 'right' }]],
  ['strength', 'workoutInterval', ['uniLateral', 'alternating'], [{ side: undefined }]],
] as const)('a new %s exercise in a %s with the movements %j starts as %j', (recordType, type, movements, expected) => {
  // The 45 seconds reach a row only if its exercise has an inline rest in this type of workout.
  // Otherwise the rest is 0.
  const rows = createExercises(exercise(recordType, ...movements), 45, type);
  expect(rows.map((row) => row.exercise)).toMatchObject(expected);
});
