import { applyMiddleware, combineReducers, createStore } from 'redux';
import { people, stateOf } from '@/common/testing/people';
import { unitsChanged } from '@/common/units/actions';
import * as Units from '@/common/units/units';
import * as User from '@/common/user/selectors';
import { UserService } from '@/common/user/service';
import { AppleWatchModule } from '@/common/watch/watchStats';
import type { DailyWorkout } from '@/common/workouts/types';
import { inPlace } from '@/core/requests/inPlace';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer, later } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { combineEpics, createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { strings } from '@/core/strings/strings';
import { CommentsService } from '@/feature/community/comments/service';
import { CalendarService } from '@/feature/schedule/calendar/service';
import type { MoveItem } from '@/feature/schedule/calendar/types';
import { ExerciseService } from '@/feature/training/exerciseLibrary/service';
import { rpeIsSaved, rpeOpen } from '@/feature/training/exertion/actions';
import { RPE } from '@/feature/training/exertion/rpe';
import { WorkoutDefService } from '@/feature/training/workoutDef/service';
import * as actions from '@/feature/training/workoutTracker/actions';
import { dayEpics } from '@/feature/training/workoutTracker/epics/days';
import { exerciseEpics } from '@/feature/training/workoutTracker/epics/exercises';
import { saveEpics } from '@/feature/training/workoutTracker/epics/save';
import { showEpics } from '@/feature/training/workoutTracker/epics/show';
import { workoutReducer } from '@/feature/training/workoutTracker/reducer';
import { DailyWorkoutService } from '@/feature/training/workoutTracker/service';
import { getEditedWorkout } from '@/feature/training/workoutTracker/stats/selectors';
import { network } from '@/platform/network/network';

jest.mock('@/platform/network/network');

type Answer = { status?: number; data?: unknown };
type Answers = Record<string, (body: any) => Answer | Promise<Answer>>;

const bench = { def: { id: 70, name: 'Bench press', recordType: 'strength', sets: 2 }, dailyExerciseID: 1 } as const;
const workout: DailyWorkout = {
  ...{ id: 5, workoutID: 7, userID: 11, name: 'Push', type: 'workoutRegular', date: '2024-03-05', status: 'scheduled' },
  exercises: [bench],
};
const done: DailyWorkout = { ...workout, status: 'tracked' };

const start = (answers: Answers = {}, slices: Partial<RootState> = {}, isOpen = false) => {
  jest.mocked(network.isConnected).mockReturnValue(true);
  const pathOf = (url: string) => url.split('/').slice(-2).join('/');
  const known: Answers = { 'dailyWorkout/get': () => ({ data: { dailyWorkouts: [done] } }), ...answers };
  const sent = fakeServer(({ url, body }) => known[pathOf(url)]?.(body) ?? { data: {} });
  const server = new RequestService('https://api.test');
  const tracker = { key: '5_workoutTracker', name: 'WorkoutTracker', params: { workoutId: 5, clientID: 11 } };
  const getSnapshot = () => ({ index: 0, routes: [tracker] });
  const services = servicesWith({
    AppleWatchModule,
    calendarService: new CalendarService(server),
    commentService: new CommentsService(server),
    dailyWorkoutService: new DailyWorkoutService(server),
    exerciseService: new ExerciseService(server),
    InfoBlock: {} as any,
    NavigationService: {
      selectors: {
        currentScreenKey: () => tracker.key,
        getSnapshot,
        mainTabsFocusedName: () => 'Calendar',
        isScreenInRoutes: (name: string) => () => isOpen && name === tracker.name,
        screenParams: () => () => tracker.params,
      },
    } as any,
    RPE,
    Units,
    User,
    userService: new UserService(server),
    workoutDefService: new WorkoutDefService(server),
  });
  const seen: Action[] = [];
  const commentsV4 = { toBeSent: { attachTo: {}, comment: {} } };
  const days = { calendar: { data: [] }, xolThingsTodo: { xolThingsTodoData: [] } };
  const state = { ...stateOf('fullClient'), ...days, rpe: {}, commentsV4, ...slices };
  const others = Object.fromEntries(Object.keys(state).map((key) => [key, (slice = null) => slice]));
  const log = (slice = null, action: Action) => {
    seen.push(action);
    return slice;
  };
  const middleware = createEpicMiddleware(services);
  const store = createStore(
    combineReducers({ ...others, workout: workoutReducer, log }),
    state as any,
    applyMiddleware(middleware),
  );
  middleware.run(combineEpics(showEpics, saveEpics, exerciseEpics, dayEpics));
  return {
    /** The data with which the last rating was opened. */
    ratedData: () => seen.findLast(rpeOpen.match)?.payload.data,
    slice: () => (store.getState() as unknown as RootState).workout,
    sentTo: (path: string) => sent.filter(({ url }) => pathOf(url) === path).map(({ body }) => body),
    send: async (...all: Action[]) => {
      seen.length = 0;
      for (const action of all) store.dispatch(action);
      await new Promise((resolve) => setTimeout(resolve, 20));
      return seen.map(({ type, payload }) => payload?.title || payload?.message || type.split('@').pop());
    },
  };
};

const saved = (answer: object = {}) => ({
  'dailyWorkout/set': () => ({ data: { code: 0, dailyWorkoutIDs: [5], ...answer } }),
});
const save = (record: DailyWorkout) =>
  actions.saveDailyWorkoutWithRpe({ data: { dailyWorkouts: [record] }, status: 'tracked', duration: 60 });
const rate = (record: DailyWorkout, isRepeated = false, endTime?: string, duration?: number) =>
  rpeIsSaved({
    isRepeated,
    attachTo: record.id,
    value: 7,
    comment: 'Tough',
    data: { data: { dailyWorkouts: [record] }, status: 'tracked', commentType: 'dailyWorkout', endTime, duration },
  });

afterEach(() => AppleWatchModule.clearStats());

test('a planned workout is rated before it is saved, and a finished one is saved at once', async () => {
  const app = start(saved());
  expect(await app.send(save(workout))).toEqual(['SAVE_DAILY_WORKOUT_WITH_RPE', 'RPE_OPEN']);
  expect(app.sentTo('dailyWorkout/set')).toEqual([]);
  await app.send(actions.startEdit(5, [done]));
  await app.send(save(done), save(done));
  expect(app.sentTo('dailyWorkout/set')).toMatchObject([{ dailyWorkouts: [{ id: 5, workDuration: 60 }] }]);
  expect(app.slice()).toMatchObject({ edit: {}, progress: { 5: 0 }, data: { byId: { 5: [done] } } });
});

test('a rated workout is celebrated with the records of this save only, and the tracker shows its new id', async () => {
  const app = start({
    ...saved({ dailyWorkoutIDs: [9], milestoneWorkout: 10 }),
    'dailyWorkout/get': ({ ids }) => ({ data: { dailyWorkouts: [{ ...done, id: ids[0] }] } }),
  });
  await app.send(actions.startEdit(5, [workout]), actions.workoutBrokenRecords([{ name: 'old' } as any]));
  const seen = await app.send(rate(workout), rate(workout));
  expect(app.sentTo('dailyWorkout/set')).toMatchObject([
    { dailyWorkouts: [{ id: 5, status: 'tracked', comments: [{ rpe: 7, comment: 'Tough' }] }] },
  ]);
  expect(app.slice()).toMatchObject({ edit: {}, brokenRecords: [], milestone: 10, data: { allIds: [9] } });
  const expected = ['SHOW_SUMMARY_WORKOUT', 'UPDATE_DAILY_WORKOUT', 'NAVIGATE_TO_ROUTE', 'REPLACE_TO_ROUTE'];
  expect(seen.filter((type) => expected.includes(type))).toEqual(expected);
  expect(app.slice().progress).toEqual({ 5: 0, 9: 0 });
});

test('a trainer who rates the next client’s workout during a save loses neither', async () => {
  const app = start(saved());
  await app.send(rate(workout), rate({ ...workout, id: 6, userID: 12 }));
  expect(app.sentTo('dailyWorkout/set')).toHaveLength(2);
});

const commentBy = (id: number, rpe: number) => ({
  ...{ commentID: id, user: { id }, comments: 'Tough', created: '2024-03-05T10:00:00' },
  data: { dailyWorkout: { rpe } },
});
const commentsBy = (...ids: number[]) => ({
  'comment/getList': () => ({ data: { comments: ids.map((id) => commentBy(id, 7)) } }),
});
const own = people.fullClient.profile.id;
const rated = [{ rpe: 7, comment: 'Tough' }];

test.each<[string, number[], object | undefined]>([
  ['has arrived isn’t sent again', [own], undefined],
  ['has not arrived is sent again, though somebody else has written the same', [12], rated],
])('a comment whose save got no response and that %s', async (_, ids, comments) => {
  const app = start({ ...saved(), ...commentsBy(...ids) });
  await app.send(rate(workout, true));
  expect(app.sentTo('dailyWorkout/set')).toHaveLength(1);
  expect(app.sentTo('dailyWorkout/set')[0].dailyWorkouts[0].comments).toEqual(comments);
});

test('results that didn’t arrive aren’t taken for saved if somebody else has marked the workout as done', async () => {
  const app = start({
    ...commentsBy(12),
    'dailyWorkout/get': () => ({ data: { dailyWorkouts: [{ ...done, numberOfComments: 1 }] } }),
    'dailyWorkout/set': () => ({ status: 503 }),
  });
  await app.send(actions.startEdit(5, [workout]));
  expect(await app.send(rate(workout))).toContain('Error');
  expect(app.slice().edit[5]).toBeDefined();
});

test('results of a workout that was deleted from the plan meanwhile are saved', async () => {
  const app = start({
    ...saved({ dailyWorkoutIDs: [9] }),
    'comment/getList': () => ({ data: { code: 404 } }),
    'dailyWorkout/get': () => ({ data: { code: 404 } }),
    'calendar/getList': () => ({ data: { calendar: [] } }),
  });
  await app.send(actions.startEdit(5, [workout]));
  await app.send(rate({ ...workout, exercises: [{ ...bench, stats: [{ id: 40, setID: 1, reps: 8 }] }] }, true));
  const [{ dailyWorkouts }] = app.sentTo('dailyWorkout/set');
  expect(dailyWorkouts).toMatchObject([
    { id: 0, workoutID: 7, userID: 11, date: workout.date, status: 'tracked', comments: rated },
  ]);
  expect(dailyWorkouts[0].exercises[0]).toMatchObject({ def: bench.def, stats: [{ setID: 1, reps: 8 }, { setID: 2 }] });
  expect(JSON.stringify(dailyWorkouts[0].exercises)).not.toMatch(/dailyExerciseID|"id":40/);
  expect(app.slice().edit).toEqual({});
});

test('a program’s workout with a new id is found on its day, and no result is added twice', async () => {
  const item = { id: 9, type: 'workoutRegular', status: 'tracked', detail: { workoutID: 7 } };
  const app = start({
    ...saved({ dailyWorkoutIDs: [9] }),
    ...commentsBy(own),
    'dailyWorkout/get': ({ ids: [id] }) => ({
      data: id === 9 ? { dailyWorkouts: [{ ...done, id }] } : { code: 404 },
    }),
    'calendar/getList': () => ({ data: { calendar: [{ date: workout.date, items: [item] }] } }),
  });
  await app.send(rate(workout, true));
  const [{ dailyWorkouts }] = app.sentTo('dailyWorkout/set');
  expect(dailyWorkouts).toMatchObject([{ id: 9, status: 'tracked' }]);
  expect(dailyWorkouts[0].comments).toBeUndefined();
});

test('a timed workout without results is found on its day, too', async () => {
  const app = start({ ...saved({ dailyWorkoutIDs: [9] }), 'dailyWorkout/get': () => ({ data: { code: 404 } }) });
  const interval: DailyWorkout = { ...workout, workoutID: 0, type: 'workoutInterval' };
  await app.send(actions.startEdit(5, [interval]), rate(interval));
  expect(app.sentTo('dailyWorkout/set')).toEqual([]);
  await app.send(rate(interval, false, undefined, 1800));
  expect(app.sentTo('dailyWorkout/set')).toMatchObject([
    { dailyWorkouts: [{ id: 0, status: 'tracked', workDuration: 1800 }] },
  ]);
});

const planned = { id: 5, type: 'workoutRegular', status: 'scheduled', detail: { workoutID: 7 } };
const calendarWith = (item: object) => ({ calendar: [{ date: workout.date, items: [item] }] });
const shown = { calendar: { data: calendarWith(planned).calendar } } as any;
const isLeftAlone = [strings.dialogs.changedMeanwhile, 'LOAD_ANEW'];

test.each<[string, Action, string[]]>([
  ['opening it shows it', actions.getDailyWorkout(5), ['UPDATE_DAILY_WORKOUT']],
  ['ticking it off shows it', actions.setStatusDailyWorkout({ id: 5, status: 'tracked' }), ['UPDATE_DAILY_WORKOUT']],
  ['deleting it leaves it', actions.deleteDailyWorkoutCalendar(5), isLeftAlone],
  [
    'moving it leaves it',
    actions.moveDailyWorkout({
      ...planned,
      date: workout.date,
      newDate: '2024-03-06',
      showInfoBlock: false,
    } as MoveItem),
    isLeftAlone,
  ],
])('when others have done a program’s workout, which gives it another id, %s', async (_, action, follows) => {
  const gone = { data: { code: 404 } };
  const app = start(
    {
      'dailyWorkout/get': ({ ids: [id] }) => (id === 9 ? { data: { dailyWorkouts: [{ ...done, id }] } } : gone),
      'dailyWorkout/setStatus': () => gone,
      'calendar/getList': () => ({ data: calendarWith({ ...planned, id: 9, status: 'tracked' }) }),
    },
    shown,
  );
  const seen = await app.send(action);
  const relevant = [...isLeftAlone, 'UPDATE_DAILY_WORKOUT', 'ERROR_ITEM_NOT_FOUND', 'Error'];
  expect(seen.filter((one) => relevant.includes(one))).toEqual(follows);
  expect(['dailyWorkout/delete', 'dailyWorkout/set'].flatMap(app.sentTo)).toEqual([]);
});

test.each([
  ['a workout', 5],
  ['one of a program, which gets another id by that,', 9],
])('deleting %s just after marking it as done succeeds, but not if others have entered results', async (_, id) => {
  let latest = workout;
  const app = start(
    {
      'calendar/getList': () => ({ data: calendarWith({ ...planned, id: latest.id, status: latest.status }) }),
      'dailyWorkout/get': ({ ids }) => ({ data: { dailyWorkouts: ids.includes(latest.id) ? [latest] : [] } }),
      'dailyWorkout/setStatus': () => {
        latest = { ...done, id };
        return { data: { id } };
      },
    },
    shown,
  );
  const remove = actions.deleteDailyWorkoutCalendar(5);
  await app.send(actions.setStatusDailyWorkout({ id: 5, status: 'tracked' }), remove);
  expect(app.sentTo('dailyWorkout/delete')).toEqual([{ ids: [id], userID: own }]);

  // The workout's own screen has shown its results, so they count as seen.
  await app.send(actions.fetchDailyWorkoutDataSuccess({ dailyWorkouts: [done] }, 5));
  latest = { ...done, exercises: [{ ...bench, stats: [{ setID: 1, reps: 8 }] }] };
  expect(await app.send(actions.deleteDailyWorkout(5))).toContain(strings.dialogs.changedMeanwhile);
});

test('marking a workout as done in the calendar opens it if it has unsaved results', async () => {
  const app = start({ 'dailyWorkout/setStatus': () => ({ data: { id: 9 } }) }, shown);
  const tick = actions.setStatusDailyWorkout({ id: 5, status: 'tracked' });
  await app.send(actions.startEdit(5, [workout]), actions.assignEditStat(5, 0, 0, 'reps', '8'));
  expect(await app.send(tick)).toContain('OPEN_DAILY_WORKOUT');
  expect(app.sentTo('dailyWorkout/setStatus')).toEqual([]);
  await app.send(actions.workoutEndEdit(5), tick);
  expect(app.sentTo('dailyWorkout/setStatus')).toHaveLength(1);
});

test('a save keeps what others have changed since the workout was started', async () => {
  const row = { def: { id: 72, name: 'Row', recordType: 'strength', sets: 1 }, dailyExerciseID: 2 } as const;
  const byTrainer = { ...bench, def: { ...bench.def, target: '8 reps' } };
  const fromWatch = { ...row, stats: [{ id: 40, setID: 1, reps: 9 }] };
  const latest = { ...workout, instructions: 'Slowly', exercises: [byTrainer, fromWatch] };
  const app = start({ ...saved(), 'dailyWorkout/get': () => ({ data: { dailyWorkouts: [latest] } }) });
  const found = { ...workout, exercises: [bench, row] };
  await app.send(
    actions.fetchDailyWorkoutDataSuccess({ dailyWorkouts: [found] }, 5),
    actions.startEdit(5, [found]),
    actions.assignEditStat(5, 0, 0, 'reps', '8'),
    // The screen may reload the workout meanwhile, and the user may leave it in between.
    actions.fetchDailyWorkoutDataSuccess({ dailyWorkouts: [latest] }, 5),
  );
  await app.send(rate(getEditedWorkout({ workout: app.slice() } as RootState, 5)[0] as DailyWorkout));
  const [{ dailyWorkouts }] = app.sentTo('dailyWorkout/set');
  expect(dailyWorkouts[0].instructions).toBeUndefined();
  expect(dailyWorkouts[0].exercises).toMatchObject([
    { def: { target: '8 reps' }, stats: [{ setID: 1, reps: 8 }, { setID: 2 }] },
    { stats: [{ id: 40, reps: 9 }] },
  ]);
});

test.each([
  ['stays on its day when it was moved to one that hasn’t come', '2024-03-07', workout.date],
  ['goes along when it was moved to the day on which it has ended', '2024-03-06', undefined],
  ['goes along when it was moved to a day before that', '2024-03-04', undefined],
])('a finished workout %s', async (_, movedTo, date) => {
  const moved = { ...workout, date: movedTo };
  const app = start({ ...saved(), 'dailyWorkout/get': () => ({ data: { dailyWorkouts: [moved] } }) });
  await app.send(actions.startEdit(5, [workout]), actions.fetchDailyWorkoutDataSuccess({ dailyWorkouts: [moved] }, 5));
  await app.send(rate(workout, false, '2024-03-06 10:00:00'));
  expect(app.sentTo('dailyWorkout/set')[0].dailyWorkouts[0].date).toBe(date);
});

test('if the changes by others can’t be loaded nothing is sent, and the edit stays', async () => {
  const app = start({ ...saved(), 'dailyWorkout/get': () => ({ status: 403 }) });
  await app.send(actions.startEdit(5, [done]));
  expect(await app.send(save(done))).toContain('Error');
  expect(app.sentTo('dailyWorkout/set')).toEqual([]);
  expect(app.slice()).toMatchObject({ edit: { 5: {} }, progress: { 5: 0 } });
});

test.each<[string, Answer]>([
  ['with an error', { status: 406 }],
  ['with a code in its answer', { data: { code: 403 } }],
])('entries that the server refuses %s stay as they are', async (_, answer) => {
  const app = start({ 'dailyWorkout/set': () => answer });
  await app.send(actions.startEdit(5, [done]), actions.assignEditStat(5, 0, 1, 'reps', '12'));
  expect(await app.send(save(done))).toContain('Error');
  expect(app.slice().edit[5].editable[0].exercises?.[0].stats?.[1].reps).toBe('12');
  expect(app.slice().progress[5]).toBe(0);
});

test('without a connection nothing is sent', async () => {
  const app = start(saved());
  jest.mocked(network.isConnected).mockReturnValue(false);
  expect(await app.send(save(done))).toContain('Unable to save. Please check your internet connection');
  expect(app.sentTo('dailyWorkout/set')).toEqual([]);
});

test.each([
  ['is sent', {}, { stats: { avgHeartRate: 130, maxHeartRate: 160, activeCalories: 200, calories: 250 } }],
  ['stays out when the server has some', { stats: { calories: 1 } }, undefined],
])('the data of the watch %s', async (_, trackingStats, expected) => {
  const app = start({
    ...saved(),
    'dailyWorkout/get': () => ({ data: { dailyWorkouts: [{ ...done, trackingStats }] } }),
  });
  AppleWatchModule.setWatchStats(5, { bpmAvg: 130, bpmMax: 160, activeCalories: 200, basalCalories: 50 });
  await app.send(save({ ...done, trackingStats: { stats: { calories: 9 } } }));
  expect(app.sentTo('dailyWorkout/set')[0].dailyWorkouts[0].trackingStats).toEqual(expected);
});

test('the actions after a save wait until the server has accepted it', async () => {
  let answer: Answer = { status: 406 };
  const app = start({ 'dailyWorkout/set': () => answer });
  const action = actions.saveDailyWorkoutWithRpe({
    data: { dailyWorkouts: [done] },
    status: 'tracked',
    afterSave: [{ type: 'NEXT' }],
  });
  expect(await app.send(action)).not.toContain('NEXT');
  answer = saved()['dailyWorkout/set']();
  expect(await app.send(action)).toContain('NEXT');
});

test.each<[Answer, string[], object]>([
  [{ data: { code: 404 } }, ['ERROR_ITEM_NOT_FOUND'], {}],
  // The server leaves out an empty list.
  [{ data: {} }, ['ERROR_ITEM_NOT_FOUND'], {}],
  [{ status: 404, data: { code: 404 } }, [], { 5: 'ENTRY_DELETED' }],
  [{ data: { code: 403 } }, [], { 5: 'NO_PRIVILEGE' }],
  [{ data: '' }, [], { 5: 'CONNECTION_ERROR' }],
])('a requested workout with the response %j', async (answer, expected, error) => {
  const app = start({ 'dailyWorkout/get': () => answer });
  const seen = await app.send(actions.getDailyWorkout(5));
  expect(seen.filter((type) => type === 'ERROR_ITEM_NOT_FOUND')).toEqual(expected);
  expect(app.slice()).toMatchObject({ error, progress: { 5: 0 } });
});

test.each<[Answer, object]>([
  [{ status: 404, data: { code: 404 } }, { 5: 'ENTRY_DELETED' }],
  [{ status: 406 }, {}],
])('a workout that can’t be reverted because of %j stays available unless it was deleted', async (answer, error) => {
  const app = start({ 'dailyWorkout/setStatus': () => answer }, shown);
  expect(await app.send(actions.setStatusDailyWorkout({ id: 5, status: 'scheduled' }))).toContain('REFRESH_CALENDAR');
  expect(app.slice().error).toEqual(error);
});

test.each<[string, Answer, object]>([
  ['stays', { status: 504 }, {}],
  ['gives way to a refusal', { data: { code: 403 } }, { 5: 'NO_PRIVILEGE' }],
])('a stored workout %s when it is reloaded, and can be used meanwhile', async (_, answer, error) => {
  const answers = [{ data: { dailyWorkouts: [workout] } }, answer];
  const app = start({ 'dailyWorkout/get': () => answers.shift()! });
  expect(await app.send(actions.getDailyWorkout(5))).toContain('SHOW_ACTIVITY_INDICATOR');
  expect(await app.send(inPlace(actions.getDailyWorkout(5)))).not.toContain('SHOW_ACTIVITY_INDICATOR');
  expect(app.slice()).toMatchObject({ data: { byId: { 5: [workout] } } });
  expect(app.slice().error).toEqual(error);
});

test('a return to the app or to the workout doesn’t interrupt a user who is entering results, although it was deleted', async () => {
  const answers = [{ data: { dailyWorkouts: [workout] } }];
  const app = start({
    'calendar/getList': () => ({ data: { calendar: [] } }),
    'dailyWorkout/get': () => answers.shift() ?? { data: { code: 404 } },
  });
  await app.send(actions.getDailyWorkout(5), actions.startEdit(5, [workout]));
  for (const read of [actions.getDailyWorkout(5), actions.getDailyWorkout(5, null)].map(inPlace)) {
    expect(await app.send(read)).toEqual(['GET_DAILY_WORKOUT']);
    expect(app.slice().edit[5]).toBeDefined();
  }
  await app.send(actions.workoutEndEdit(5));
  expect(await app.send(inPlace(actions.getDailyWorkout(5)))).toContain('ERROR_ITEM_NOT_FOUND');
});

test.each<[string, Action[], string, string | undefined]>([
  ['follows the trainer’s new exercises', [], 'Row', undefined],
  ['keeps its exercises once something is entered', [actions.assignEditStat(5, 0, 0, 'reps', '8')], 'Bench press', '8'],
  [
    'keeps them once its user changes the training phase, too',
    [actions.setPlanChanging(5, true)],
    'Bench press',
    undefined,
  ],
])('a workout that is started before the response arrives %s', async (_, entered, name, reps) => {
  const latest = { ...workout, exercises: [{ ...bench, def: { ...bench.def, id: 72, name: 'Row' } }] };
  const response = later<Answer>();
  const app = start({ 'dailyWorkout/get': () => response.promise });
  await app.send(
    actions.fetchDailyWorkoutDataSuccess({ dailyWorkouts: [workout] }, 5),
    inPlace(actions.getDailyWorkout(5)),
    actions.startEdit(5, [workout]),
    ...entered,
  );
  response.give({ data: { dailyWorkouts: [latest] } });
  await app.send();
  const [entry] = app.slice().edit[5].editable[0].exercises ?? [];
  expect([entry.def.name, entry.stats?.[0].reps]).toEqual([name, reps]);
});

test('a saved workout whose results can’t be loaded shows an error, also under its old id', async () => {
  let isSaved = false;
  const app = start({
    'dailyWorkout/get': () => (isSaved ? { status: 504 } : { data: { dailyWorkouts: [workout] } }),
    'dailyWorkout/set': () => {
      isSaved = true;
      return { data: { dailyWorkoutIDs: [9] } };
    },
  });
  const held = actions.fetchDailyWorkoutDataSuccess({ dailyWorkouts: [workout] }, 5);
  await app.send(held, actions.startEdit(5, [workout]), save(done));
  while (app.slice().progress[5]) await app.send();
  expect(app.slice()).toMatchObject({ edit: {}, error: { 5: 'CONNECTION_ERROR', 9: 'CONNECTION_ERROR' } });
});

test('a workout that is done twice on a day doesn’t replace the results of the first one', async () => {
  const first = { id: 4, type: 'workoutRegular', status: 'tracked', detail: { workoutID: 7 } };
  const app = start({
    ...saved({ dailyWorkoutIDs: [9] }),
    'calendar/getList': () => ({ data: calendarWith(first) }),
    // The trainer has deleted the second workout.
    'dailyWorkout/get': ({ ids: [id] }) => ({ data: id === 4 ? { dailyWorkouts: [{ ...done, id }] } : { code: 404 } }),
  });
  const second: DailyWorkout = {
    ...workout,
    fromProgram: false,
    exercises: [{ ...bench, stats: [{ setID: 1, reps: 8 }] }],
  };
  await app.send(actions.startEdit(5, [workout]), rate(second));
  expect(app.sentTo('dailyWorkout/set')).toMatchObject([
    { dailyWorkouts: [{ id: 0, workoutID: 7, status: 'tracked' }] },
  ]);
});

test('after a change of units an open workout’s results are loaded again', async () => {
  const results = (weight: number) => ({ ...done, exercises: [{ ...bench, stats: [{ setID: 1, weight }] }] });
  const answers: Answer[] = [{ status: 504 }, { data: { dailyWorkouts: [results(45)] } }];
  const app = start({ 'dailyWorkout/get': () => answers.shift()! }, {}, true);
  await app.send(actions.fetchDailyWorkoutDataSuccess({ dailyWorkouts: [results(100)] }, 5), unitsChanged());
  expect(app.slice()).toMatchObject({ data: { byId: {} }, error: { 5: 'CONNECTION_ERROR' } });
  await app.send(unitsChanged());
  expect(app.slice()).toMatchObject({ data: { byId: { 5: [results(45)] } }, error: {} });
});

test('unknown or incomplete exercises from the server don’t prevent a workout from opening', async () => {
  const odd = [{ def: { id: 70 } }, null, { def: null }, { def: { id: 71, recordType: 'newKind' } }, bench];
  const app = start({ 'dailyWorkout/get': () => ({ data: { dailyWorkouts: [{ ...workout, exercises: odd }] } }) });
  await app.send(actions.getDailyWorkout(5));
  const shown = app.slice().data.byId[5][0].exercises;
  expect(shown?.map(({ def }) => def.recordType)).toEqual(['general', 'general', 'strength']);
});

test('the newest load of a workout counts, and keeps the message from which it was opened', async () => {
  const first = later<Answer>();
  const answers = [first.promise, { data: { dailyWorkouts: [{ ...workout, name: 'New' }] } }];
  const app = start({ 'dailyWorkout/get': () => answers.shift() ?? { data: { dailyWorkouts: [workout] } } });
  await app.send(actions.getDailyWorkout(5, 40), actions.getDailyWorkout(5, 41));
  first.give({ data: { dailyWorkouts: [workout] } });
  await app.send();
  expect(app.slice().data.byId[5]).toMatchObject([{ name: 'New', messageID: 41 }]);
  await app.send(actions.getDailyWorkout(5));
  expect(app.slice().data.byId[5][0].messageID).toBe(41);
  await app.send(actions.getDailyWorkout(5, null));
  expect(app.slice().data.byId[5][0].messageID).toBeUndefined();
});

test('if a new version of a workout arrives while it is rated, it is saved with the trainer’s new exercises', async () => {
  const opened = { ...workout, id: 6 };
  const latest = { ...opened, exercises: [{ ...bench, def: { ...bench.def, id: 72, name: 'Row' } }] };
  const response = later<Answer>();
  const answers = [response.promise];
  const app = start({
    ...saved({ dailyWorkoutIDs: [6] }),
    'dailyWorkout/get': () => answers.shift() ?? { data: { dailyWorkouts: [latest] } },
  });
  await app.send(
    actions.fetchDailyWorkoutDataSuccess({ dailyWorkouts: [opened] }, 6),
    inPlace(actions.getDailyWorkout(6)),
    actions.startEdit(6, [opened]),
    save(opened),
  );
  const data = app.ratedData();
  response.give({ data: { dailyWorkouts: [latest] } });
  await app.send();
  const named = [{ def: { name: 'Row' } }];
  // The client may also go back from the rating and enter results.
  expect(app.slice().edit[6].editable[0].exercises).toMatchObject(named);
  await app.send(rpeIsSaved({ attachTo: 6, value: 7, comment: '', data } as Parameters<typeof rpeIsSaved>[0]));
  expect(app.sentTo('dailyWorkout/set')).toMatchObject([{ dailyWorkouts: [{ exercises: named }] }]);
});

const squat = { id: 71, name: 'Squat', recordType: 'strength' } as const;
const row = { id: 72, name: 'Row', recordType: 'strength' } as const;
const builder = { search: { selected: [72, 71, 73] }, exerciseCache: { 71: squat } } as any;
const exerciseAnswers = { 'exercise/get': ({ id }: any) => (id === 72 ? { data: row } : { status: 500 }) };

test('selected exercises are added to a workout in order, and one that the server doesn’t return is left out', async () => {
  const app = start(exerciseAnswers, { workoutBuilder: builder });
  await app.send(actions.startEdit(5, [workout]));
  const seen = await app.send(actions.workoutTrackerEdit(5));
  // Cleared first, because the navigation doesn't close a search with several selected exercises.
  expect(seen.slice(-2)).toEqual(['WORKOUT_BUILDER_CLEAR_SEARCH_DATA', 'NAVIGATE_TO_ROUTE']);
  for (const copy of [app.slice().edit[5].structural, app.slice().edit[5].editable]) {
    expect(copy[0].exercises?.map(({ def, stats }) => [def.name, stats?.length])).toEqual([
      ['Bench press', 2],
      ['Row', 3],
      ['Squat', 3],
    ]);
  }
});

test('the phase’s workout is stored as it was before the user decided to change it, too', async () => {
  const names = ['Push', 'Changed since'];
  const definition = () => ({ id: 7, name: names.shift(), type: 'workoutRegular' });
  const app = start({ 'workoutDef/get': () => ({ data: { workoutDef: [definition()] } }) });
  await app.send(actions.startEdit(5, [workout]), actions.setPlanChanging(5, true));
  await app.send(actions.setPlanChanging(5, true));
  expect(app.slice().edit[5].definition?.name).toBe('Push');
});

test('the first selected exercise replaces the entry, and keeps its sets', async () => {
  const app = start(exerciseAnswers, { workoutBuilder: builder });
  await app.send(actions.startEdit(5, [workout]), actions.assignEditStat(5, 0, 0, 'reps', '8'));
  await app.send(actions.workoutTrackerEdit(5, 1, true));
  const [entry, ...others] = app.slice().edit[5].editable[0].exercises ?? [];
  expect(entry).toMatchObject({ def: { id: 72, sets: 2 }, dailyExerciseID: 0, stats: [{ reps: '8' }, { setID: 2 }] });
  expect(others).toEqual([]);
  // This entry was already replaced, so it can't be replaced again.
  await app.send(actions.workoutTrackerEdit(5, 1, true));
  expect(app.slice().edit[5].editable[0].exercises).toHaveLength(3);
});

test('a finished workout stays finished if an older response arrives afterwards', async () => {
  const older = later<Answer>();
  const responses = [{ data: { dailyWorkouts: [workout] } }, older.promise];
  const app = start({ 'dailyWorkout/get': () => responses.shift() ?? { data: { dailyWorkouts: [done] } } });
  await app.send(actions.getDailyWorkout(5));
  await app.send(inPlace(actions.getDailyWorkout(5)));
  await app.send(actions.updateWorkout(5, 5));
  older.give({ data: { dailyWorkouts: [workout] } });
  await app.send();
  expect(app.slice().data.byId[5][0].status).toBe('tracked');
});
