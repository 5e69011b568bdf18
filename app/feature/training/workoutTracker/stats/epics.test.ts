import { applyMiddleware, combineReducers, createStore } from 'redux';
import { Subject } from 'rxjs';
import { unitsChanged } from '@/common/units/actions';
import type { DailyWorkout, ExerciseDef, StatName, WorkoutExercise, WorkoutSetStat } from '@/common/workouts/types';
import { afterRestart } from '@/core/persistence/testing/afterRestart';
import { createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { servicesWith } from '@/core/store/testing/servicesWith';
import {
  addNewSetActionByIndex,
  addNewSuperSetAction,
  assignEditStat,
  startEdit,
  substituteExerciseAction,
  updateFromBuilderAction,
} from '@/feature/training/workoutTracker/actions';
import { persist } from '@/feature/training/workoutTracker/persist';
import { workoutReducer } from '@/feature/training/workoutTracker/reducer';
import {
  blurInputAutoFill,
  disableAutoFill,
  enableAutoFill,
  focusInputAutoFill,
  getPastStats,
  getStats,
  removedStats,
  retryPastStats,
} from '@/feature/training/workoutTracker/stats/actions';
import { statsEpics } from '@/feature/training/workoutTracker/stats/epics';
import { exerciseReducer, persist as persistStats } from '@/feature/training/workoutTracker/stats/reducer';
import { getEditedWorkout } from '@/feature/training/workoutTracker/stats/selectors';

const ID = 5;
const SQUAT = 70;
const PRESS = 71;
const PLANK = 72;

const entry = (id: number, sets: number, def: Partial<ExerciseDef> = {}): WorkoutExercise => ({
  dailyExerciseID: id * 10,
  def: { id, name: `Exercise ${id}`, recordType: 'strength', sets, ...def },
  stats: Array.from({ length: sets }, (_, index) => ({ id: id * 100 + index + 1, setID: index + 1 })),
});
const workoutOf = (exercises: WorkoutExercise[], more: Partial<DailyWorkout> = {}) =>
  ({ id: ID, type: 'workoutRegular', date: '2026-12-23', exercises, ...more }) as DailyWorkout;
const sets = (...reps: number[]): WorkoutSetStat[] =>
  reps.map((value, index) => ({ id: 9000 + index, setID: index + 1, reps: value }));
const day = (date: string, stats?: WorkoutSetStat[], dailyWorkoutID = 1) => ({ date, dailyWorkoutID, stats });

/** Starts the tracker's epics with a fake server. The test decides when it responds. */
const start = (workout = workoutOf([entry(SQUAT, 3), entry(PRESS, 2)])) => {
  const requests: Record<string, Subject<unknown>> = {};
  const clients: number[] = [];
  const ask = (name: string) => {
    requests[name] = new Subject();
    return requests[name] as any;
  };
  const middleware = createEpicMiddleware(
    servicesWith({
      exerciseService: {
        getBestStats$: (_userID, id) => ask(`best ${id}`),
        getPastStats$: (userID, id) => {
          clients.push(userID);
          return ask(`past ${id}`);
        },
      },
      User: { getClientContext: () => 11 },
    }),
  );
  const reducer = combineReducers({ workout: workoutReducer, exerciseImageDownloaded: exerciseReducer });
  const store = createStore(reducer, applyMiddleware(middleware));
  middleware.run(statsEpics);
  const getState = () => store.getState() as unknown as RootState;
  const answer = (name: string, data: object) => {
    requests[name].next({ data });
    requests[name].complete();
  };
  store.dispatch(startEdit(ID, [workout]));
  return {
    send: store.dispatch,
    /** The clients whose previous results were requested. */
    clients,
    answer,
    fail: (name: string) => requests[name].error({ response: { status: 500 } }),
    getState,
    /** Returns the values of all inputs, by exercise. */
    shown: (name: StatName = 'reps') =>
      getState().workout.edit[ID].editable[0].exercises?.map(({ stats }) => stats?.map((stat) => stat[name] ?? '')),
    saved: () => getEditedWorkout(getState(), ID)[0].exercises?.map(({ stats }) => stats),
  };
};

/** Starts with auto-fill on, and with 12, 10 and 8 squats as previous results. */
const startFilled = (workout?: DailyWorkout) => {
  const tracker = start(workout);
  tracker.send(getPastStats(ID));
  tracker.answer(`past ${SQUAT}`, { pastStats: [day('2026-12-20', sets(12, 10, 8))] });
  tracker.answer(`past ${PRESS}`, { pastStats: [] });
  tracker.send(enableAutoFill({ workoutId: ID }));
  return tracker;
};

test('auto-fill copies the previous values, but not the ids of the sets', () => {
  const { send, shown, saved } = startFilled();
  expect(shown()).toEqual([
    [12, 10, 8],
    ['', ''],
  ]);
  expect(saved()?.[0]?.map(({ id }) => id)).toEqual([7001, 7002, 7003]);
  send(disableAutoFill({ workoutId: ID }));
  expect(shown()).toEqual([
    ['', '', ''],
    ['', ''],
  ]);
  expect(saved()?.[0]?.map(({ id }) => id)).toEqual([7001, 7002, 7003]);
});

test('a typed value is copied to later sets and stays until auto-fill is switched on again', () => {
  const { send, shown, answer } = startFilled();
  send(assignEditStat(ID, 0, 1, 'reps', '9'));
  expect(shown()?.[0]).toEqual([12, '9', '9']);
  send(getPastStats(ID));
  expect(shown()?.[0]).toEqual([12, '9', '9']);
  answer(`past ${SQUAT}`, { pastStats: [day('2026-12-21', sets(5, 5, 5))] });
  expect(shown()?.[0]).toEqual([12, '9', '9']);
  send(disableAutoFill({ workoutId: ID }));
  send(assignEditStat(ID, 0, 0, 'reps', '3'));
  expect(shown()?.[0]).toEqual(['3', '', '']);
  send(enableAutoFill({ workoutId: ID }));
  expect(shown()?.[0]).toEqual([5, 5, 5]);
});

test("a focused input is empty, but its value isn't lost during a save or a kill of the app", () => {
  const { send, shown, saved, getState } = startFilled();
  send(focusInputAutoFill(ID, 0, 1, 'reps'));
  expect(shown()?.[0]).toEqual([12, '', 8]);
  expect(saved()?.[0]?.[1].reps).toBe(10);
  const { edit } = getState().workout;
  const stored: any = persist.transforms
    ?.find(({ branches }) => branches.includes('edit'))
    ?.onPersist(edit, 'edit', {});
  expect(stored[ID].editable[0].exercises[0].stats[1].reps).toBe(10);
  expect(stored[ID].autofill.focusingStat).toBeUndefined();

  // Some platforms report the new focus before the old one is removed.
  send(focusInputAutoFill(ID, 0, 2, 'reps'));
  send(blurInputAutoFill(ID, 0, 1, 'reps'));
  expect(shown()?.[0]).toEqual([12, 10, '']);
  send(blurInputAutoFill(ID, 0, 2, 'reps'));
  expect(shown()?.[0]).toEqual([12, 10, 8]);

  send(focusInputAutoFill(ID, 0, 0, 'reps'));
  send(assignEditStat(ID, 0, 0, 'reps', ''));
  send(blurInputAutoFill(ID, 0, 0, 'reps'));
  expect(saved()?.[0]?.map(({ reps }) => reps)).toEqual([null, null, null]);
});

test('for a time, only the focused part is empty', () => {
  const { send, shown } = start(workoutOf([entry(PLANK, 1, { recordType: 'timedLongerBetter' })]));
  send(assignEditStat(ID, 0, 0, 'time', 3725));
  send(focusInputAutoFill(ID, 0, 0, 'time', 'm'));
  expect(shown('time')).toEqual([[3605]]);
  send(blurInputAutoFill(ID, 0, 0, 'time', 'm'));
  expect(shown('time')).toEqual([[3725]]);
});

test('a new set gets the values of the previous set, and keeps them when past results are reloaded', () => {
  const { send, shown, saved } = startFilled();
  send(addNewSetActionByIndex({ workoutId: ID, exerciseIndex: 0 }));
  expect(shown()?.[0]).toEqual([12, 10, 8, 8]);
  expect(saved()?.[0]?.[3]).toMatchObject({ setID: 4, reps: 8 });
  expect(saved()?.[0]?.[3].id).toBeUndefined();
  send(getPastStats(ID));
  expect(shown()?.[0]).toEqual([12, 10, 8, 8]);
  send(disableAutoFill({ workoutId: ID }));
  send(assignEditStat(ID, 0, 3, 'reps', '7'));
  send(addNewSetActionByIndex({ workoutId: ID, exerciseIndex: 0 }));
  expect(shown()?.[0]).toEqual(['', '', '', '7', '']);
});

test('in a circuit workout, a new round gets the values of the previous round for each exercise', () => {
  const circuit = workoutOf([entry(SQUAT, 2), entry(PRESS, 2)], { type: 'workoutCircuit', rounds: 2 });
  const { send, shown } = startFilled(circuit);
  send(assignEditStat(ID, 1, 1, 'reps', '15'));
  send(addNewSuperSetAction({ id: ID, superSetID: 1, sets: 3 }));
  expect(shown()).toEqual([
    [12, 10, 10],
    ['', '15', '15'],
  ]);
});

test('a substituted exercise is filled after its own past results are loaded', () => {
  const { send, shown, answer } = startFilled();
  send(assignEditStat(ID, 0, 0, 'reps', '20'));
  const exercise = entry(SQUAT, 3);
  const selectedExercise = { id: PLANK, name: 'Lunge', recordType: 'strength' as const };
  send(substituteExerciseAction({ id: ID, exercise, exerciseIndex: 0, selectedExercise }));
  send(getPastStats(ID));
  expect(shown()?.[0]).toEqual(['20', '20', '20']);
  answer(`past ${PLANK}`, { pastStats: [day('2026-12-20', sets(6, 6))] });
  expect(shown()?.[0]).toEqual([6, 6, '']);
});

test('exercises that were moved in the builder keep their values', () => {
  const { send, shown, getState } = startFilled();
  send(assignEditStat(ID, 1, 0, 'reps', '4'));
  const [squat, press] = getState().workout.edit[ID].editable[0].exercises as WorkoutExercise[];
  send(updateFromBuilderAction({ id: ID, exercises: [press, entry(PLANK, 1), squat] } as never));
  expect(shown()).toEqual([['4', '4'], [''], [12, 10, 8]]);
});

test('past results are those of the last day before the workout, and a failed request can be repeated', () => {
  const { send, answer, fail, getState } = start();
  const past = () => getState().workout.pastStats[ID];
  send(getPastStats(ID));
  expect(past()[SQUAT]).toEqual({ fetching: true, failed: false });
  answer(`past ${SQUAT}`, {
    pastStats: [
      day('2026-12-30', sets(1)),
      day('2026-12-23', sets(2), ID),
      day('2026-12-22'),
      day('2026-12-21', sets(12)),
      day('2026-12-20', sets(3)),
    ],
  });
  fail(`past ${PRESS}`);
  expect(past()).toMatchObject({ [SQUAT]: { stats: sets(12), fetching: false }, [PRESS]: { failed: true } });
  send(retryPastStats(ID));
  expect(past()).toMatchObject({ [SQUAT]: { stats: sets(12), fetching: true }, [PRESS]: { failed: false } });
});

test('after a change of units, a running workout isn’t filled with the old numbers', () => {
  const { send, answer, shown } = start();
  const lift = (weight: number) => ({ pastStats: [day('2026-12-20', [{ setID: 1, weight }])] });
  send(getPastStats(ID));
  answer(`past ${SQUAT}`, lift(100));
  send(enableAutoFill({ workoutId: ID }));
  send(unitsChanged());
  expect(shown('weight')?.[0]).toEqual(['', '', '']);
  answer(`past ${SQUAT}`, lift(45));
  expect(shown('weight')?.[0]).toEqual([45, '', '']);
});

test('after a change of units, a workout gets its own client’s results, although another client is selected', () => {
  const { send, clients } = start(workoutOf([entry(SQUAT, 3)], { userID: 12 }));
  send(unitsChanged());
  expect(clients).toEqual([12]);
});

test('only the response for the last requested exercise counts', () => {
  const { send, answer, fail, getState } = start();
  const stats = () => getState().exerciseImageDownloaded;
  const ask = (id: number) => send(getStats(id, 11));
  const answerAll = (id: number) => {
    answer(`best ${id}`, { bestStats: { maxReps: id } });
    answer(`past ${id}`, { pastStats: [day('2026-12-20', sets(id))] });
  };
  ask(1);
  ask(2);
  answerAll(1);
  expect(stats()).toMatchObject({ bestStats: {}, statsRequestInProgress: true });
  answerAll(2);
  expect(stats()).toMatchObject({ bestStats: { maxReps: 2 }, pastStats: [{}], statsRequestInProgress: false });
  ask(3);
  fail('best 3');
  expect(stats()).toMatchObject({ bestStats: {}, statsRequestInProgress: false });
  ask(4);
  send(removedStats());
  answerAll(4);
  expect(stats()).toMatchObject({ bestStats: {}, pastStats: [], statsRequestInProgress: false });
});

test("a user's results for an exercise are shown without a connection and after a restart, but not to other users", async () => {
  const { send, answer, fail, getState } = start();
  const stats = () => getState().exerciseImageDownloaded;
  const seen = { bestStats: { maxReps: 1 }, pastStats: [day('2026-12-20', sets(1))] };
  send(getStats(1, 11));
  answer('best 1', seen);
  answer('past 1', seen);
  send(removedStats());
  send(getStats(1, 12));
  expect(stats()).toMatchObject({ bestStats: {}, pastStats: [] });
  send(getStats(1, 11));
  fail('best 1');
  expect(stats()).toMatchObject({ ...seen, statsRequestInProgress: false });
  expect(await afterRestart(persistStats, stats())).toMatchObject({ recent: [{ key: '11/1', item: seen }] });
});
