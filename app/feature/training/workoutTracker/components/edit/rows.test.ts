/*
 * Checks which rows `createExerciseList` makes and in what order. Small workouts are built with
 * `entry`, and the resulting rows are shortened to texts, so that an expected list reads like the
 * screen from top to bottom.
 */
import type { DailyWorkout, ExerciseDef, WorkoutExercise } from '@/common/workouts/types';
import { createExerciseList, type EditListRow } from '@/feature/training/workoutTracker/components/edit/rows';

/**
 * `sets` sets the number of stats as well as `def.sets`. The given `def` comes last and can
 * replace `def.sets`, but the stats keep their number.
 */
const entry = (sets: number, def: Partial<ExerciseDef> = {}): WorkoutExercise => ({
  def: { id: 1, name: 'Squat', recordType: 'strength', sets, ...def },
  stats: Array.from({ length: sets }, (_, index) => ({ setID: index + 1 })),
});
const inGroup = (superSetID: number): Partial<ExerciseDef> => ({ superSetID, supersetType: 'superset' });
const rest = entry(0, { recordType: 'rest' });

/**
 * Returns a text for a row. "exercise 1.2" is the third set of the second exercise. "+" marks the first row of a set, and "++"
 * the first row of a group.
 */
const formatRow = ({ type, exerciseIndex, setIndex, firstInSet, firstInSuperSet }: EditListRow) =>
  `${type} ${exerciseIndex}.${setIndex}${firstInSet ? '+' : ''}${firstInSuperSet ? '+' : ''}`;
/**
 * `more` can replace the workout type, as the interval test does.
 */
const read = (exercises: WorkoutExercise[], more: Partial<DailyWorkout> = {}) =>
  createExerciseList({ id: 5, type: 'workoutRegular', exercises, ...more } as DailyWorkout).map(formatRow);

test('an exercise of an unknown type is shown without sets', () => {
  // The two sets still count, so the end row has index 2 - 1 = 1, although no set is listed and
  // none can be added.
  expect(read([entry(2, { recordType: 'breathing' as never })])).toEqual(['exercise 0.0', 'itemEnd 0.1']);
});

test('a single exercise has its sets below it, with the rest between them', () => {
  // The inline rest appears once, with index 0, however many sets there are. A rest entry gives a
  // single row without an end row. The general exercise has 0 sets, so its end row gets index 0 -
  // 1 = -1.
  expect(read([entry(2, { restTime: 60 }), rest, entry(0, { recordType: 'general' })])).toEqual([
    ...['exercise 0.0', 'stat 0.0', 'stat 0.1', 'inlineRest 0.0', 'add_set 0.1', 'itemEnd 0.1'],
    ...['exercise 1.0', 'exercise 2.0', 'itemEnd 2.-1'],
  ]);
});

test("a group is listed set by set, also if its exercises aren't next to each other", () => {
  const rows = read([entry(2, inGroup(3)), entry(1), entry(2, inGroup(3))]);
  // Two sets with two exercises of two rows each make 8 rows, and the two closing rows bring the
  // group to 10. The exercise between the group's members therefore follows at index 10.
  expect(rows.slice(0, 10)).toEqual([
    ...['exercise 0.0++', 'stat 0.0', 'exercise 2.0', 'stat 2.0'],
    ...['exercise 0.1+', 'stat 0.1', 'exercise 2.1', 'stat 2.1'],
    ...['add_set 0.1', 'itemEnd 0.1'],
  ]);
  expect(rows[10]).toBe('exercise 1.0');
});

test('a group that starts with a rest keeps all its sets', () => {
  // The first entry has neither stats nor a number of sets, so the 2 sets must come from the other
  // exercise.
  const rows = read([entry(0, { ...inGroup(1), recordType: 'rest', sets: undefined }), entry(2, inGroup(1))]);
  expect(rows.filter((row) => row.startsWith('stat'))).toEqual(['stat 1.0', 'stat 1.1']);
});

test('a circuit workout is one group, also if its exercises have no group number', () => {
  const workout = { id: 5, type: 'workoutCircuit', rounds: 2, exercises: [entry(2), entry(2, { superSetID: 0 })] };
  const rows = createExerciseList(workout as DailyWorkout);
  expect(rows.filter(({ type }) => type === 'stat').map(formatRow)).toEqual([
    'stat 0.0',
    'stat 1.0',
    'stat 0.1',
    'stat 1.1',
  ]);
  // The row for adding a set comes just before the end row, hence -2.
  expect(rows.at(-2)).toMatchObject({ type: 'add_set', superSetID: 1, supersetType: 'circuit', sets: 2 });
});

test('an interval workout has no inline rests, and no sets can be added', () => {
  const rows = read([entry(1, { restTime: 30 }), entry(2, inGroup(1))], { type: 'workoutInterval' });
  // The texts begin with the row type, so matching the start is enough.
  expect(rows.filter((row) => /^(inlineRest|add_set)/.test(row))).toEqual([]);
});
