/*
 * Tests the builder's epics and reducer together, on a real store with real services whose
 * requests end at a fake server. A test sends an action, waits a moment, and then checks the rows
 * in the state, the names of the actions that followed, or the bodies that were sent. The fake
 * navigation is a single variable, which follows route actions and can be changed by a test to act
 * as a user who walks away. Helpers open a workout in the usual ways, and each call of `start`
 * creates a separate store, so tests share no state.
 */
import { applyMiddleware, combineReducers, createStore } from 'redux';
import { dayjs } from '@/common/dates/dayjs';
import { people, stateOf } from '@/common/testing/people';
import * as Units from '@/common/units/units';
import * as User from '@/common/user/selectors';
import { AppleWatch } from '@/common/watch/appleWatch';
import { saveOn } from '@/common/workflow/testing/saveOn';
import type { BuilderItem, ExerciseDef, WorkoutExercise } from '@/common/workouts/types';
import { showInfo } from '@/core/requests/actions';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer, later } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { strings } from '@/core/strings/strings';
import { CalendarService } from '@/feature/schedule/calendar/service';
import { TrainingPlanService } from '@/feature/training/programs/phases/service';
import * as builder from '@/feature/training/workoutBuilder/actions';
import { workoutBuilderEpics } from '@/feature/training/workoutBuilder/epics';
import { workoutBuilderReducer } from '@/feature/training/workoutBuilder/reducer';
import { isSet } from '@/feature/training/workoutBuilder/rows';
import type { BuiltWorkout, WorkoutBuilderState } from '@/feature/training/workoutBuilder/types';
import { WorkoutDefService } from '@/feature/training/workoutDef/service';
import { DailyWorkoutService } from '@/feature/training/workoutTracker/service';
import { network } from '@/platform/network/network';

/**
 * Differs from the signed-in user, who is the trainer of `stateOf('trainer')`.
 */
const COLLEAGUE = people.owner.profile.id;

type Answer = { status?: number; data?: unknown };

/**
 * Sets up the store, the services and the fake server. The keys of `answers` are the last two
 * parts of a request's path, such as `dailyWorkout/set`, and each function gets the request's
 * body.
 */
const start = (answers: Record<string, (body: any) => Answer | Promise<Answer>> = {}) => {
  // A request without a prepared answer succeeds with empty data. A promise is passed on as it is,
  // so a test can hold an answer back.
  const sent = fakeServer(({ url, body }) => answers[url.split('/').slice(-2).join('/')]?.(body) ?? { data: {} });
  const server = new RequestService('https://api.test');
  let screen = 'Opener';
  const services = servicesWith({
    AppleWatch,
    calendarService: new CalendarService(server),
    dailyWorkoutService: new DailyWorkoutService(server),
    trainingPlanService: new TrainingPlanService(server),
    workoutDefService: new WorkoutDefService(server),
    NavigationService: {
      selectors: {
        // Key and name are the same string, so one assignment to `screen` changes both.
        currentScreenKey: () => screen,
        currentScreenName: () => screen,
        getSnapshot: () => ({ index: 1, routes: [{ key: 'Main' }, { key: screen }] }),
      },
    } as any,
    Units,
    User,
  });
  // Shared by `log`, `send` and `messages`. It is emptied in place and never replaced.
  const seen: Action[] = [];
  // A reducer that serves as a recorder: it notes each action that reaches the store and returns
  // its slice unchanged. The type is matched by its end because route actions have a prefix.
  // Opening a route moves the fake screen; going back doesn't.
  const log = (slice = null, action: Action) => {
    seen.push(action);
    if (action.type.endsWith('NAVIGATE_TO_ROUTE')) screen = action.payload.name;
    return slice;
  };
  // What the phone knows before a test starts: day 40, its definition 301 in plan 12, and a
  // calendar that already lists item 70. The tests without a connection and with a lost response
  // depend on these copies.
  const state = {
    ...stateOf('trainer'),
    calendar: { data: [{ date: '2026-12-24', items: [{ id: 70 }] }] },
    workout: { data: { byId: { 40: [daily] } }, error: {}, progress: {}, edit: {} },
    workoutDef: { data: { 301: { planId: 12, workoutData: [{ ...daily, id: 301 }] } } },
  };
  // `combineReducers` drops slices that have no reducer, so each slice of the prepared state gets
  // one that returns it unchanged.
  const others = Object.fromEntries(Object.keys(state).map((key) => [key, (slice = null) => slice]));
  const middleware = createEpicMiddleware(services);
  const store = createStore(
    combineReducers({ ...others, workoutBuilder: workoutBuilderReducer, log }),
    state as any,
    applyMiddleware(middleware),
  );
  // Comes after `createStore`, because the epics need a store to read from and dispatch to.
  middleware.run(workoutBuilderEpics);
  /** Returns the names of the actions that follow. */
  const send = async (action: Action) => {
    // Forgets earlier actions, including late ones that arrived after the previous call had
    // returned.
    seen.length = 0;
    store.dispatch(action);
    // Gives the epics and the fake server time to finish. An answer that is still held back shows
    // its effects in a later call.
    await new Promise((resolve) => setTimeout(resolve, 20));
    // The first entry is the action that was sent itself, so it is left out. The prefix goes too,
    // so that tests can write plain names such as `NAVIGATE_BACK`.
    return seen.slice(1).map(({ type }) => type.replace('QLNavigation@', ''));
  };
  const slice = () => (store.getState() as unknown as { workoutBuilder: WorkoutBuilderState }).workoutBuilder;
  return {
    slice,
    // Reads the current state at each call. A value kept from an earlier call is a snapshot, which
    // some tests use to compare before and after.
    workout: () => slice().workout,
    /** The changes that were sent since the last call. */
    bodies: () =>
      sent
        .splice(0)
        .map(({ url, body }) => [url.split('/').slice(-2).join('/'), body])
        .filter(([path]) => !path.endsWith('/get')),
    // Acts as a user who moves to another screen, without any action in the store.
    visit: (name: string) => {
      screen = name;
    },
    // Covers the time since the last `send`, because that call empties `seen`.
    messages: () => seen.filter(showInfo.match).map(({ payload }) => payload),
    send,
    /** Presses "Save" on the builder. */
    save: (action: Action) => saveOn('WorkoutBuilder', () => send(action)),
  };
};

/**
 * The ID is the code of the first letter, so "a" gets 97 and "b" gets 98. Names in one test should
 * start with different letters unless the test sets the ID.
 */
const def = (name: string, more: Partial<ExerciseDef> = {}): ExerciseDef => ({
  id: name.charCodeAt(0),
  name,
  recordType: 'strength',
  sets: 3,
  restTime: 90,
  ...more,
});
/**
 * An exercise with results: three sets of 8 reps, whatever `sets` says in `more`. Each entry has
 * `dailyExerciseID` 5 unless a test replaces it.
 */
const entry = (name: string, more?: Partial<ExerciseDef>): WorkoutExercise => ({
  def: def(name, more),
  dailyExerciseID: 5,
  stats: [1, 2, 3].map((setID) => ({ setID, reps: 8 })),
});

/** The rows as a text, with groups in brackets: "a [b c] d". */
const show = (rows: readonly BuilderItem[]): string =>
  rows.map((row) => (isSet(row) ? `[${show(row.exercises)}]` : row.exercise.name)).join(' ');

/** The row with this exercise, or the exercise inside its group. */
const findIn = ({ data }: BuiltWorkout, name: string) => {
  // Lists each group followed by its members, so one search covers both levels. The groups
  // themselves are skipped below, since they have no exercise of their own.
  const all = data.flatMap((row) => (isSet(row) ? [row, ...row.exercises] : [row]));
  return all.find((row) => !isSet(row) && row.exercise.name === name) as BuilderItem;
};

/**
 * Opens the builder with exercises that are handed over in the action, the way a running workout
 * does it, so a test needs no answers from the server.
 */
const edit = async (exercises: WorkoutExercise[], type: 'workoutRegular' | 'workoutCircuit' = 'workoutRegular') => {
  const app = start();
  const editState = { name: 'Legs', type, exercises };
  await app.send(builder.editWorkout({ workoutId: 1, mode: 'saveDailyWorkout', editState }));
  const find = (name: string) => findIn(app.workout(), name);
  // Compares by identity. That works because `find` and this search read the same state, with no
  // action between them.
  const groupOf = (name: string) =>
    app.workout().data.find((row) => isSet(row) && row.exercises.includes(find(name) as never)) as BuilderItem;
  // One action for each row, in the order given, since the order of selection is part of what is
  // tested.
  const select = async (...rows: BuilderItem[]) => {
    for (const { listTrackingId } of rows) await app.send(builder.selectBuilderExercise(listTrackingId));
  };
  return { ...app, find, groupOf, select, rows: () => show(app.workout().data) };
};

// Follows one list through five changes, each starting from the result of the one before.
test('exercises are grouped, added to a group, moved, taken out of it and removed', async () => {
  const { send, select, find, groupOf, rows, workout } = await edit(
    ['a', 'b', 'c', 'd', 'e'].map((name) => entry(name)),
  );
  // Selected as d, then b, but the group below reads [b d]: its members keep the order of the
  // list, and it takes the place of the first one.
  await select(find('d'), find('b'));
  await send(builder.groupSelectedExercises('superset'));
  expect([rows(), workout().selected]).toEqual(['a [b d] c e', []]);
  // In a superset there is only a rest after the last exercise.
  expect([find('b'), find('d')]).toMatchObject([{ exercise: { restTime: 0 } }, { exercise: { restTime: 90 } }]);

  // The selection now mixes single rows with a group. The group is dissolved into the new one and
  // not nested, which gives [a b d e].
  await select(find('e'), groupOf('b'), find('a'));
  await send(builder.groupSelectedExercises('superset'));
  expect(rows()).toBe('[a b d e] c');

  await send(builder.moveBuilderExercise(0, 1));
  expect(rows()).toBe('c [a b d e]');

  // Both c and the group are selected. Ungrouping removes the group's ID from the selection and
  // leaves c, so the deletion that follows takes c alone.
  await select(find('c'), groupOf('a'));
  await send(builder.ungroupSuperset(groupOf('a').listTrackingId));
  expect([rows(), workout().selected]).toEqual(['c a b d e', [find('c').listTrackingId]]);
  await send(builder.deleteSelectedExercises());
  expect([rows(), workout().selected]).toEqual(['a b d e', []]);
});

// The same action changes a group or a single exercise, depending on the row it gets.
test('an editor’s values are applied to the row, to a whole group, or to one exercise in it', async () => {
  const { send, find, groupOf, workout } = await edit([
    entry('a'),
    entry('b', { superSetID: 1 }),
    entry('c', { superSetID: 1 }),
  ]);
  // Kept to check by identity that updates to other rows leave this object alone. The memoized row
  // components rely on that to skip renders.
  const untouched = find('a');
  await send(builder.workoutBuilderUpdateItem({ sets: 4 }, groupOf('b')));
  expect([groupOf('b'), find('b'), find('c')]).toMatchObject([
    { sets: 4 },
    { exercise: { sets: 4 } },
    { exercise: { sets: 4 } },
  ]);
  // c belongs to a group, yet only c changes. `sets`, in contrast, was passed on from the group to
  // both members above.
  await send(builder.workoutBuilderUpdateItem({ target: '12 reps' }, find('c')));
  expect([find('b'), find('c')]).toMatchObject([{ exercise: { name: 'b' } }, { exercise: { target: '12 reps' } }]);
  expect(find('b')).not.toMatchObject({ exercise: { target: '12 reps' } });
  expect(find('a')).toBe(untouched);

  // New rows start with the rest times that were chosen last.
  await send(builder.workoutBuilderUpdateItem({ restTime: 45 }, find('a')));
  // Changes something other than a rest, to show that the remembered 45 seconds survive it.
  await send(builder.workoutBuilderUpdateItem({ sets: 2 }, find('a')));
  await send(builder.addRest(30));
  // The row that `addRest` creates is found by its name, "Rest". Its length is remembered apart
  // from the rest after an exercise: 20 in `restRowTime`, 45 in `inlineRestTime`.
  await send(builder.workoutBuilderUpdateItem({ intervalTime: 20 }, find('Rest')));
  expect(workout()).toMatchObject({ inlineRestTime: 45, restRowTime: 20 });
});

// Checks three levels at once: a single row, a group, and an exercise in the group. The 5 must
// arrive in each of them, as well as in the workout.
test('the rounds of a circuit workout are applied to its groups and their exercises', async () => {
  const { send, find, groupOf, workout } = await edit([entry('a'), entry('b', { superSetID: 1 })], 'workoutCircuit');
  await send(builder.workoutBuilderCircuitRounds(5));
  expect(workout().rounds).toBe(5);
  expect([find('a'), groupOf('b'), find('b')]).toMatchObject([
    { exercise: { sets: 5 } },
    { sets: 5 },
    { exercise: { sets: 5 } },
  ]);
});

// Selects 2, 3, 1 and then 3 again, which takes 3 back. What remains is 2 before 1, so x comes
// before y although the cache lists y first.
test('selected exercises are added in the order of their selection', async () => {
  const { send, rows, slice } = await edit([entry('a')]);
  await send(builder.workoutBuilderData({ exerciseCache: { 1: def('y', { id: 1 }), 2: def('x', { id: 2 }) } }));
  for (const id of [2, 3, 1, 3]) await send(builder.selectSearchExercise(id));
  expect(await send(builder.insertSearchData())).toContain('NAVIGATE_BACK');
  expect([rows(), slice().search.selected]).toEqual(['a x y', []]);
});

/**
 * A day relative to today: -1 is yesterday. The dates follow the clock, so the tests don't expire.
 */
const day = (offset: number) => dayjs().add(offset, 'day').format('YYYY-MM-DD');

// The status depends on both the number of days and their position. A single past day is
// "tracked", but two past days stay "scheduled", and only a single workout for today opens after
// saving.
test.each([
  ['today is opened', [day(0)], 'scheduled', true],
  ['a day that is over is done', [day(-1)], 'tracked', false],
  ['several days are planned, whenever they are', [day(-2), day(-1)], 'scheduled', false],
])('a workout of %s', async (_, dates, status, isOpened) => {
  // Returns two IDs in each case, also if one day was sent.
  const { send, save, bodies } = start({ 'dailyWorkout/set': () => ({ data: { dailyWorkoutIDs: [71, 72] } }) });
  await send(builder.workoutBuilderAddWOD('workoutCircuit', dates));
  // Puts a row straight into the state, which is shorter than selecting an exercise through the
  // search.
  await send(
    builder.workoutBuilderData({ workout: { data: [{ listTrackingId: '1', type: 'exercise', exercise: def('a') }] } }),
  );
  const followed = await save(builder.workoutAddFreeStyle());
  const [[, { dailyWorkouts }]] = bodies();
  // One entry is expected for each date, and `toMatchObject` also compares the length of the
  // arrays. The ID 0 marks a workout that doesn't exist on the server yet.
  expect(dailyWorkouts).toMatchObject(
    dates.map((date) => ({
      id: 0,
      workoutID: 0,
      name: 'Workout of the day',
      date,
      status,
      rounds: 3,
      style: 'freeStyle',
    })),
  );
  expect(followed).toEqual(expect.arrayContaining(['NAVIGATE_BACK', 'REFRESH_CALENDAR']));
  expect(followed.includes('OPEN_DAILY_WORKOUT')).toBe(isOpened);
});

// By the time of saving, the chosen day lies in the past, as in the case above that expects
// "tracked". Here the day was today when the builder opened, and that decides.
test('a workout that was built for today doesn’t count as done if it is saved after midnight', async () => {
  const { send, save, bodies } = start({ 'dailyWorkout/set': () => ({ data: { dailyWorkoutIDs: [71] } }) });
  await send(builder.workoutBuilderAddWOD('workoutRegular', [day(0)]));
  // Moves the clock to tomorrow. `advanceTimers` lets the fake time run on with the real time;
  // otherwise the wait inside `send` would never end.
  jest.useFakeTimers({ now: dayjs().add(1, 'day').toDate(), advanceTimers: true });
  await save(builder.workoutAddFreeStyle());
  // Has to come before the check, because `day(0)` would otherwise return tomorrow's date.
  jest.useRealTimers();
  expect(bodies()[0][1].dailyWorkouts).toMatchObject([{ date: day(0), status: 'scheduled' }]);
});

/**
 * A day's workout that comes from definition 301. The same object is stored on the phone by
 * `start` and returned by the server in `openDay`.
 */
const daily = {
  ...{ id: 40, userID: 11, workoutID: 301, name: 'Legs', type: 'workoutRegular', date: day(0), status: 'scheduled' },
  ...{ instructions: 'Slowly', exercises: [entry('a')] },
};
/**
 * Opens day 40 from the server. The definition has the same content as the day, so a difference
 * found in a test comes from the test's own edits. Entries in `answers` replace the defaults, as
 * they are spread last.
 */
const openDay = async (mode: 'saveDailyWorkout' | 'saveDailyAndDef', workout: object = daily, answers = {}) => {
  const app = start({
    'dailyWorkout/get': () => ({ data: { dailyWorkouts: [workout] } }),
    'dailyWorkout/set': () => ({ data: { dailyWorkoutIDs: [40] } }),
    'workoutDef/get': () => ({ data: { workoutDef: [{ ...daily, id: 301 }] } }),
    ...answers,
  });
  await app.send(builder.editWorkout({ workoutId: 40, mode }));
  // Empties the record, so that the next `bodies()` starts with what the test itself causes.
  app.bodies();
  return app;
};

// One save makes two requests, the definition first. The definition keeps the three sets as bare
// IDs, while the day keeps `dailyExerciseID` and the 8 reps.
test('the definition of a day’s workout gets its exercises without the results', async () => {
  const { send, save, bodies } = await openDay('saveDailyAndDef');
  await send(builder.addRest(30));
  const followed = await save(builder.workoutSaveDailyAndDef());
  const [[first, { workoutDef }], [second, { dailyWorkouts }]] = bodies();
  expect([first, second]).toEqual(['workoutDef/set', 'dailyWorkout/set']);
  expect(workoutDef).toMatchObject({ id: 301, exercises: [{ def: { name: 'a' } }, { def: { name: 'Rest' } }] });
  // The ID belongs to the exercise of one day and would be wrong in a definition that serves many
  // days.
  expect(workoutDef.exercises[0].dailyExerciseID).toBeUndefined();
  expect(workoutDef.exercises[0].stats).toEqual([{ setID: 1 }, { setID: 2 }, { setID: 3 }]);
  expect(dailyWorkouts[0].exercises[0]).toMatchObject({ dailyExerciseID: 5, stats: [{ reps: 8 }, {}, {}] });
  expect(followed).toEqual(expect.arrayContaining(['GET_WORKOUT_DEF', 'UPDATE_DAILY_WORKOUT', 'NAVIGATE_BACK']));
});

// Saving must not send back the results as they were when the builder opened. The server's copy
// changes in between, and the edit has to be merged with the new one.
test('results that the client enters while the trainer edits the workout are kept, and so is its status', async () => {
  // Plans two sets, although `entry` brings results for three. The check at the end expects all
  // three results to survive.
  const group = { superSetID: 4, sets: 2 };
  const planned = {
    ...daily,
    exercises: [
      { ...entry('a'), stats: [] },
      { ...entry('b', group), dailyExerciseID: 6 },
    ],
  };
  // An array that the answer reads at each request, so replacing its element changes what the
  // server returns next.
  const days: object[] = [planned];
  const { send, bodies, workout } = await openDay('saveDailyWorkout', planned, {
    'dailyWorkout/get': () => ({ data: { dailyWorkouts: days } }),
  });
  const [first, second] = planned.exercises;
  // The client has done the first set of a with 11 reps, and the workout now counts as tracked.
  days[0] = { ...planned, status: 'tracked', exercises: [{ ...first, stats: [{ setID: 1, reps: 11 }] }, second] };
  await send(builder.workoutBuilderUpdateItem({ target: '12 reps' }, findIn(workout(), 'a')));
  await send(builder.workoutSaveDailyWorkout());
  const [[, { dailyWorkouts }]] = bodies();
  // `toEqual` would fail on an extra field. The body therefore has no `status`, so the client's
  // "tracked" isn't overwritten, and no name or date that didn't change.
  expect(dailyWorkouts).toEqual([{ id: 40, userID: 11, exercises: expect.any(Array), hasOverride: false }]);
  // a has three planned sets: the new result fills the first and two stay empty.
  expect(dailyWorkouts[0].exercises).toMatchObject([
    { def: { target: '12 reps' }, stats: [{ setID: 1, reps: 11 }, {}, {}] },
    { def: { name: 'b' }, stats: [{ reps: 8 }, { reps: 8 }, { reps: 8 }] },
  ]);
});

// Starts with three planned sets and no results at all. After the change to 4, the list has four
// entries with nothing but their IDs.
test('an exercise that gets another set keeps its sets without results', async () => {
  const planned = { ...daily, exercises: [{ ...entry('a'), stats: [] }] };
  const { send, bodies, workout } = await openDay('saveDailyWorkout', planned);
  await send(builder.workoutBuilderUpdateItem({ sets: 4 }, findIn(workout(), 'a')));
  await send(builder.workoutSaveDailyWorkout());
  const [[, { dailyWorkouts }]] = bodies();
  expect(dailyWorkouts[0].exercises[0].stats).toEqual([1, 2, 3, 4].map((setID) => ({ setID })));
});

// The exercises carry a superset ID, are turned into rows on opening and would be turned back on
// saving. As they end up the same, they must not count as a change, and just the ID and the
// instructions are sent.
test('only the changes of a definition are sent', async () => {
  const legs = { id: 301, name: 'Legs', type: 'workoutRegular', exercises: [entry('a', { superSetID: 4 })] };
  const { send, bodies } = start({ 'workoutDef/get': () => ({ data: { workoutDef: [legs] } }) });
  await send(builder.workoutBuilderEditWorkoutDef({ workoutId: 301, trainingPlanID: 12 }));
  await send(builder.updateWorkoutBuilderInstructions('Fast'));
  await send(builder.workoutSaveWorkoutDef());
  expect(bodies()).toEqual([['workoutDef/set', { workoutDef: { id: 301, instructions: 'Fast' } }]]);
});

// Runs the same steps for a definition and for a day, once with a server that can't be reached and
// once with one that knows nothing of the workout.
test.each([
  [
    'a definition',
    builder.workoutBuilderEditWorkoutDef({ workoutId: 301, trainingPlanID: 12 }),
    builder.workoutSaveWorkoutDef(),
  ],
  [
    'a day’s workout',
    builder.editWorkout({ workoutId: 40, mode: 'saveDailyAndDef' }),
    builder.workoutSaveDailyAndDef(),
  ],
])('without a connection %s opens from the phone, and its changes wait there', async (_what, open, save) => {
  // A 504 says nothing about the workout, so the copy from the prepared state is opened.
  const none = () => ({ status: 504 });
  const below = start({ 'workoutDef/get': none, 'dailyWorkout/get': none });
  expect(await below.send(open)).toContain('NAVIGATE_TO_ROUTE');
  await below.send(builder.addRest(30));
  // Applies to a single check of the connection. Later checks get the real answer again.
  jest.spyOn(network, 'isConnected').mockReturnValueOnce(false);
  await below.save(save);
  expect(below.messages()).toMatchObject([{ message: strings.dialogs.errorNoConnection }]);
  // The added rest is still in the builder, so the user can try again.
  expect(show(below.workout().data)).toBe('a Rest');

  // Here the server does answer, and its code says that the workout no longer exists. The copy on
  // the phone must not be opened then, although it is still there.
  const gone = () => ({ data: { code: 404 } });
  const app = start({ 'workoutDef/get': gone, 'dailyWorkout/get': gone });
  expect(await app.send(open)).not.toContain('NAVIGATE_TO_ROUTE');
});

// `workoutID` 0 means that the day has no definition. Even in the mode that saves both, the day is
// the only thing sent.
test('a workout that was built for a single day has no definition to change', async () => {
  const { send, bodies } = await openDay('saveDailyAndDef', { ...daily, workoutID: 0 });
  await send(builder.workoutSaveDailyAndDef());
  expect(bodies().map(([path]) => path)).toEqual(['dailyWorkout/set']);
});

// The definition says "Slowly" as well. Entering the same text is no override, while "Fast" is
// one.
test.each([
  ['Slowly', false],
  ['Fast', true],
])('with the instructions "%s" a day has its own instructions: %s', async (instructions, hasOverride) => {
  const { send, bodies } = await openDay('saveDailyWorkout');
  await send(builder.updateWorkoutBuilderInstructions(instructions));
  await send(builder.workoutSaveDailyWorkout());
  expect(bodies()[0][1].dailyWorkouts[0]).toMatchObject({ id: 40, hasOverride });
});

// The two saves aren't one transaction: the definition succeeds before the day is refused. A
// second attempt must therefore work from the unchanged builder.
test('a refused save leaves the builder as it was, and can be repeated', async () => {
  // A variable that the handler reads at each request, so the test can let the second attempt
  // succeed.
  let answer: Answer = { status: 406 };
  const { save, workout } = await openDay('saveDailyAndDef', daily, { 'dailyWorkout/set': () => answer });
  const before = workout();
  const refused = await save(builder.workoutSaveDailyAndDef());
  // The definition was already saved.
  expect(refused).toEqual(expect.arrayContaining(['GET_WORKOUT_DEF', 'SHOW_INFO']));
  expect(refused).not.toContain('NAVIGATE_BACK');
  // Compares the content of the whole workout, including rows, selection and mode.
  expect(workout()).toEqual(before);
  answer = { data: { dailyWorkoutIDs: [40] } };
  expect(await save(builder.workoutSaveDailyAndDef())).toContain('NAVIGATE_BACK');
});

// The first request creates a workout for one of two days, but its answer is lost. The builder
// looks into the calendar to find out what exists, updates that workout and creates the missing
// one.
test('a new workout whose response got lost exists once, with the results that the client has entered since', async () => {
  const day = {
    id: 71,
    date: '2026-12-24',
    name: 'Workout of the day',
    type: 'workoutRegular',
    exercises: [{ ...entry('a'), dailyExerciseID: 81, stats: [{ setID: 1, reps: 12 }] }],
  };
  // What the server lists afterwards: 70 and 71 on the first day, 72 on the second. The phone knew
  // 70 before the save, so it can't be the result of it.
  const calendar = ['2026-12-24', '2026-12-25'].map((date) => ({
    date,
    items: (date === day.date ? [70, 71] : [72]).map((id) => ({ id, type: day.type, title: day.name })),
  }));
  /** The client has done the same workout on that day before. */
  const earlier = { ...day, id: 70 };
  // New in the calendar too, but with exercise b in place of a. It isn't the workout that was
  // sent, so the second day still has to be created.
  const other = { ...day, id: 72, date: '2026-12-25', exercises: [entry('b')] };
  // Used up one by one: the lost answer, the update of 71, and the creation for the second day.
  const answers: Answer[] = [{ status: 502 }, { data: { dailyWorkoutIDs: [71] } }, { data: { dailyWorkoutIDs: [73] } }];
  const { send, save, bodies } = start({
    'dailyWorkout/set': () => answers.shift() ?? {},
    'calendar/getList': () => ({ data: { calendar } }),
    'dailyWorkout/get': ({ ids }) => ({
      data: { dailyWorkouts: [earlier, day, other].filter(({ id }) => ids.includes(id)) },
    }),
  });
  await send(builder.workoutBuilderAddWOD('workoutRegular', [day.date, other.date]));
  const row = { listTrackingId: '1', type: 'exercise', exercise: def('a') } as const;
  await send(builder.workoutBuilderData({ workout: { data: [row] } }));
  expect(await save(builder.workoutAddFreeStyle())).toContain('NAVIGATE_BACK');
  // `bodies` leaves out paths that end in `/get`, but `calendar/getList` remains, so the saves are
  // picked out here.
  const sent = bodies().flatMap(([path, { dailyWorkouts }]) => (path === 'dailyWorkout/set' ? [dailyWorkouts] : []));
  // The update of 71 carries the client's 12 reps and the exercise ID from the server, with two
  // empty sets to reach the planned three.
  expect(sent).toMatchObject([
    [{ id: 0 }, { id: 0 }],
    [{ id: 71, exercises: [{ dailyExerciseID: 81, stats: [{ reps: 12 }, {}, {}] }] }],
    [{ id: 0, date: other.date, status: 'scheduled' }],
  ]);
  // A status in the update could undo one that the client has set since.
  expect(sent[1][0].status).toBeUndefined();
});

// Three attempts to save, each with a little more known about the first one. The name alone isn't
// enough to recognize the workout as one's own; its creator has to match.
test('a new workout of a phase whose response got lost gets later changes, unless a colleague has created it', async () => {
  let createdBy = { id: COLLEAGUE };
  // At first the list of the plan's workouts fails as well, so the builder can't tell whether the
  // workout was created and shows a message.
  let list: Answer = { status: 502 };
  const { send, save, bodies } = start({
    'workoutDef/isWorkoutExist': () => ({ data: { isExist: false } }),
    'trainingPlan/addWorkout': () => ({ status: 500 }),
    'trainingPlan/getWorkoutDefList': () => list,
    'workoutDef/get': () => ({ data: { workoutDef: [{ id: 301, name: 'Legs', type: 'workoutRegular', createdBy }] } }),
  });
  await send(builder.workoutBuilderAddWorkoutDef({ type: 'workoutRegular', name: 'Legs', trainingPlanID: 12 }));
  expect(await send(builder.workoutAddToPlan())).toContain('SHOW_INFO');
  // From here on the plan contains a workout named "Legs", still created by the colleague. The
  // second attempt must not change it.
  list = { data: { workouts: [{ id: 301, name: 'Legs' }] } };
  // Discards the requests of the first attempt.
  bodies();
  // A change made after the lost answer. It has to reach the server, although the workout exists
  // there already.
  await send(builder.addRest(30));
  expect(await send(builder.workoutAddToPlan())).toContain('SHOW_INFO');
  // Now the signed-in trainer is the creator, so the third attempt writes to 301 and doesn't add
  // another workout.
  createdBy = people.trainer.profile;
  expect(await save(builder.workoutAddToPlan())).toContain('NAVIGATE_BACK');
  // The one exercise is the added rest, because the workout started empty.
  expect(bodies().at(-1)).toMatchObject(['workoutDef/set', { workoutDef: { id: 301, exercises: [{}] } }]);
});

// The save is answered after the user has gone elsewhere. The calendar is still refreshed, but the
// user isn't pulled away from the new screen.
test('a workout for today opens only if the user is still waiting for it', async () => {
  const answer = later<Answer>();
  const { send, save, visit } = start({ 'dailyWorkout/set': () => answer.promise });
  await send(builder.workoutBuilderAddWOD('workoutRegular', [day(0)]));
  await save(builder.workoutAddFreeStyle());
  // Must happen before the answer is given, since the order of the two is the point of the test.
  visit('Thread');
  answer.give({ data: { dailyWorkoutIDs: [40] } });
  // Gives the late answer time to take effect and collects the actions that it leads to.
  const followed = await send(builder.workoutBuilderLocalClear());
  expect(followed).toContain('REFRESH_CALENDAR');
  expect(followed).not.toContain('OPEN_DAILY_WORKOUT');
});

// A failed check is treated like a taken name: the builder doesn't open, since the name might be
// in use.
test.each([
  ['taken', { data: { isExist: true } }],
  ['not known to be free', { status: 500 }],
])('a name that is %s is returned to the user', async (_why, answer) => {
  const { send, messages, workout } = start({ 'workoutDef/isWorkoutExist': () => answer });
  const onRefused = jest.fn();
  const legs = { type: 'workoutRegular', name: 'Legs', trainingPlanID: 12 } as const;
  await send(builder.workoutBuilderAddWorkoutDef({ ...legs, onRefused }));
  // The refusal is passed on when the user presses the message, not at once.
  expect(messages()).toMatchObject([{ onPress: onRefused }]);
  // `null` means that no workout was opened in the builder.
  expect(workout().mode).toBeNull();
});

// The counterpart for opening: the definition arrives after the user has left, so no route
// follows. The builder must not stay in progress either, or it would look busy at the next visit.
test('a workout that loads slowly opens only if the user is still waiting for it', async () => {
  const answer = later<Answer>();
  const { send, visit, workout } = start({ 'workoutDef/get': () => answer.promise });
  await send(builder.workoutBuilderEditWorkoutDef({ workoutId: 301, trainingPlanID: 12 }));
  visit('Somewhere else');
  answer.give({ data: { workoutDef: [{ id: 301, name: 'Legs', type: 'workoutRegular' }] } });
  expect(await send(builder.workoutBuilderLocalClear())).not.toContain('NAVIGATE_TO_ROUTE');
  expect(workout()).toMatchObject({ mode: null, inProgress: false });
});

// In this mode the result stays on the phone: the rows are turned back into exercises in
// `localState`, and the builder is emptied.
test('the tracker gets the edited exercises, and the server gets no request', async () => {
  const { send, bodies, slice } = await edit([entry('a')]);
  await send(builder.workoutSaveLocalWorkout());
  expect(slice()).toMatchObject({ workout: { data: [] }, localState: { exercises: [{ def: { name: 'a' } }] } });
  // Reads are left out of `bodies`, so this shows that no change was sent.
  expect(bodies()).toEqual([]);
});
