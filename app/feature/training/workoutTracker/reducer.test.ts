import type { DailyWorkout, ExerciseDef, WorkoutType } from '@/common/workouts/types';
import * as actions from '@/feature/training/workoutTracker/actions';
import { workoutReducer } from '@/feature/training/workoutTracker/reducer';

type Actions = Parameters<typeof workoutReducer>[1][];
const reduce = (...all: Actions) => all.reduce(workoutReducer, workoutReducer(undefined, { type: '' }));

const workout = (type: WorkoutType, defs: Partial<ExerciseDef>[], rounds?: number): DailyWorkout => ({
  ...{ id: 5, workoutID: 7, userID: 11, name: 'Push', date: '2024-03-05', status: 'scheduled', type, rounds },
  exercises: defs.map((def, index) => ({
    def: { id: index + 1, name: '', recordType: 'strength', ...def },
    dailyExerciseID: index + 1,
    stats: [{ setID: 1, id: 10 + index, reps: 8 }],
  })),
});
const setsOf = (state: ReturnType<typeof reduce>) => {
  const counts = [state.edit[5].structural, state.edit[5].editable].map(([{ exercises = [] }]) =>
    exercises.map(({ stats = [] }) => stats.length),
  );
  expect(counts[0]).toEqual(counts[1]);
  return counts[0];
};

test('an edit has a result for each set, and new sets are added to both of its copies', () => {
  const regular = actions.startEdit(5, [
    // In a group, only one exercise may have the number of sets.
    workout('workoutRegular', [{ sets: 3 }, { sets: 2, superSetID: 1 }, { superSetID: 1 }]),
  ]);
  expect(reduce(regular).edit[5].editable[0].exercises?.[0].stats).toEqual([
    { setID: 1, id: 10, reps: 8 },
    { setID: 2 },
    { setID: 3 },
  ]);
  expect(setsOf(reduce(regular))).toEqual([3, 2, 2]);
  expect(setsOf(reduce(regular, actions.addNewSetActionByIndex({ workoutId: 5, exerciseIndex: 0 })))).toEqual([
    4, 2, 2,
  ]);
  const round = actions.addNewSuperSetAction({ id: 5, superSetID: 1, sets: 3 });
  expect(setsOf(reduce(regular, round))).toEqual([3, 3, 3]);

  const circuit = actions.startEdit(5, [workout('workoutCircuit', [{ sets: 1 }, { sets: 1 }], 2)]);
  const withRound = reduce(circuit, round);
  expect(setsOf(withRound)).toEqual([3, 3]);
  expect(withRound.edit[5].editable[0].rounds).toBe(3);
  const running = { id: 137, name: 'Running', recordType: 'cardio' } as const;
  const insert = actions.insertExerciseAction({ id: 5, selectedExercises: [running] });
  expect([setsOf(reduce(circuit, insert)), setsOf(reduce(regular, insert))]).toEqual([
    [2, 2, 2],
    [3, 2, 2, 1],
  ]);
});

test('an exercise in an interval workout has one result, also if the number of sets is missing', () => {
  const { exercises = [], ...interval } = workout('workoutInterval', [{}]);
  const begun = actions.startEdit(5, [{ ...interval, exercises: [{ ...exercises[0], stats: [] }] }]);
  expect(setsOf(reduce(begun))).toEqual([1]);
});

test('typing changes only the editable copy', () => {
  const begun = reduce(actions.startEdit(5, [workout('workoutRegular', [{ sets: 1 }])]));
  const typed = workoutReducer(begun, actions.assignEditStat(5, 0, 0, 'reps', '12'));
  expect(typed.edit[5].editable[0].exercises?.[0].stats).toEqual([{ setID: 1, id: 10, reps: '12' }]);
  expect(typed.edit[5].structural).toBe(begun.edit[5].structural);
});

test('a workout that is moved during an edit is saved on its new day', () => {
  const data = [workout('workoutRegular', [])];
  const fetched = actions.fetchDailyWorkoutDataSuccess({ dailyWorkouts: data }, 5);
  const moved = reduce(fetched, actions.startEdit(5, data), actions.dailyWorkoutMoved(5, '2024-03-09'));
  expect([moved.data.byId[5][0], moved.edit[5].editable[0]].map(({ date }) => date)).toEqual([
    '2024-03-09',
    '2024-03-09',
  ]);
  expect(workoutReducer(moved, actions.dailyWorkoutRemoved(5))).toMatchObject({
    data: { byId: {}, allIds: [] },
    edit: {},
  });
});

test('keeps the last hundred loaded workouts in the store', () => {
  const fetch = (id: number) =>
    actions.fetchDailyWorkoutDataSuccess({ dailyWorkouts: [{ ...workout('workoutRegular', []), id }] }, id);
  const ids = Array.from({ length: 101 }, (_, index) => index + 1);
  const { allIds, byId } = reduce(...[...ids.slice(0, 100), 1, 101].map(fetch)).data;
  expect([allIds.length, allIds[0], 1 in byId, 2 in byId]).toEqual([100, 3, true, false]);
});
