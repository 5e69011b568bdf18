/*
 * Runs actions through the reducer and compares the resulting state, and calls the `onPersist`
 * functions of `persist` directly to see what would be stored. Each test starts from the shared
 * state `found`, so the reducer must leave its input unchanged, or one test would affect the next.
 */
import type { Exercise } from '@/common/workouts/types';
import { exerciseGone, updateExercise } from '@/feature/training/exerciseLibrary/actions';
import { selectSearchExercise, workoutBuilderData } from '@/feature/training/workoutBuilder/actions';
import { persist, workoutBuilderReducer } from '@/feature/training/workoutBuilder/reducer';
import { createExercise } from '@/feature/training/workoutBuilder/rows';

const [squat, row, plank]: Exercise[] = ['Squat', 'Row', 'Plank'].map((name, index) => ({
  id: index + 1,
  name,
  recordType: 'strength',
}));
/**
 * Plank is in the cache but not among the results, like an exercise that an earlier search had
 * found.
 */
const found = workoutBuilderReducer(
  undefined,
  workoutBuilderData({ search: { data: [squat, row] }, exerciseCache: { 1: squat, 2: row, 3: plank } }),
);

test('a changed exercise is updated everywhere in the builder, and keeps its values for the workout', () => {
  const grouped = createExercise(squat, 60, 'workoutRegular');
  const group = { listTrackingId: 'g', type: 'superset', supersetType: 'superset', sets: 3 } as const;
  // The same exercise now exists three times: in a group of the workout, in the results and in the
  // cache. The change contains only a name, so the sets and the rest of 60 seconds must survive.
  const built = workoutBuilderData({ workout: { data: [{ ...group, exercises: [grouped] }] } });
  const { workout, search, exerciseCache } = [built, updateExercise(1, { name: 'Deep squat' })].reduce(
    workoutBuilderReducer,
    found,
  );
  expect(workout.data).toMatchObject([{ exercises: [{ exercise: { name: 'Deep squat', sets: 3, restTime: 60 } }] }]);
  expect([search.data?.[0].name, exerciseCache[1].name, exerciseCache[2].name]).toEqual([
    'Deep squat',
    'Deep squat',
    'Row',
  ]);
});

test('a deleted exercise leaves the search, and is no longer selected', () => {
  // The selection goes from [1, 3] to [3]. Plank stays selected although the results don't contain
  // it.
  const { search, exerciseCache } = [selectSearchExercise(1), selectSearchExercise(3), exerciseGone(1)].reduce(
    workoutBuilderReducer,
    found,
  );
  expect([search.data, search.selected, exerciseCache]).toEqual([[row], [3], { 2: row, 3: plank }]);
});

test('after a restart, the exercises of the search can still be selected', () => {
  // Only plank is selected. Squat and row must be kept because they are among the first results.
  const state = workoutBuilderReducer(found, selectSearchExercise(3));
  const cache = persist.transforms?.find(({ branches }) => branches.includes('exerciseCache'));
  expect(cache?.onPersist(state.exerciseCache, 'exerciseCache', state)).toEqual({ 1: squat, 2: row, 3: plank });
});

test('stores only the first page of results and the selected exercises', () => {
  // The IDs run from 0 to 1999, so exercise 1500 is far behind the 50 stored results and is kept
  // only because it is selected.
  const data = Array.from({ length: 2000 }, (_, id) => ({ ...squat, id }));
  const many = workoutBuilderData({
    search: { data },
    exerciseCache: Object.fromEntries(data.map((one) => [one.id, one])),
  });
  const state = [many, selectSearchExercise(1500)].reduce(workoutBuilderReducer, found);
  const stored = (branch: 'search' | 'exerciseCache'): object =>
    persist.transforms?.find(({ branches }) => branches.includes(branch))?.onPersist(state[branch], branch, state) ??
    {};
  expect(stored('search')).toMatchObject({ data: data.slice(0, 50), selected: [1500] });
  // Number-like keys of an object are listed in ascending order, so 1500 comes last.
  expect(Object.keys(stored('exerciseCache')).map(Number)).toEqual([...data.slice(0, 50).map(({ id }) => id), 1500]);
});
