import { applyMiddleware, combineReducers, createStore } from 'redux';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { reloadOpenScreens } from '@/core/requests/actions';
import { inPlace } from '@/core/requests/inPlace';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer, later } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { strings } from '@/core/strings/strings';
import { CalendarService } from '@/feature/schedule/calendar/service';
import { TrainingPlanService } from '@/feature/training/programs/phases/service';
import * as actions from '@/feature/training/workoutDef/actions';
import { workoutDefEpics } from '@/feature/training/workoutDef/epics';
import { scheduledWorkoutsReducer, workoutDefReducer } from '@/feature/training/workoutDef/reducer';
import { isInProgress } from '@/feature/training/workoutDef/selectors';
import { WorkoutDefService } from '@/feature/training/workoutDef/service';
import { DailyWorkoutService } from '@/feature/training/workoutTracker/service';
import { infoBlock } from '@/ui/dialogs/app/infoBlock';

type Answer = { status?: number; data?: unknown };
type Answers = Record<string, (body: any) => Answer | Promise<Answer>>;

const CLARA = stateOf('fullClient').user.userid ?? 0;
const definition = { id: 7, name: 'Legs', type: 'workoutRegular', userID: 5, instructions: 'Slowly', exercises: [] };

const start = (answers: Answers = {}, front = 'WorkoutDef') => {
  const pathOf = (url: string) => url.split('/').slice(-2).join('/');
  const sent = fakeServer(({ url, body }) => answers[pathOf(url)]?.(body) ?? { data: {} });
  const server = new RequestService('https://api.test');
  let openings = 1;
  const services = servicesWith({
    calendarService: new CalendarService(server),
    dailyWorkoutService: new DailyWorkoutService(server),
    InfoBlock: infoBlock,
    NavigationService: {
      selectors: {
        currentScreenName: () => front,
        currentScreenKey: () => `${front} ${openings}`,
        currentScreenParams: () => ({ workoutId: 7 }),
        getSnapshot: () => undefined,
        mainTabsFocusedName: () => 'Plan',
        isScreenInRoutes: (name: string) => () => name === front,
        screenParams: () => () => ({ workoutId: 7, planId: 3 }),
      },
    } as any,
    trainingPlanService: new TrainingPlanService(server),
    User,
    workoutDefService: new WorkoutDefService(server),
  });
  const seen: Action[] = [];
  const log = (slice = null, action: Action) => {
    seen.push(action);
    return slice;
  };
  const state = stateOf('fullClient', { planWorkouts: { allIds: [], byId: {} } });
  const others = Object.fromEntries(Object.keys(state).map((key) => [key, (slice = null) => slice]));
  const middleware = createEpicMiddleware(services);
  const store = createStore(
    combineReducers({ ...others, scheduledWorkouts: scheduledWorkoutsReducer, workoutDef: workoutDefReducer, log }),
    state as any,
    applyMiddleware(middleware),
  );
  middleware.run(workoutDefEpics);
  return {
    sent: () => sent.splice(0).map(({ url, body }) => [pathOf(url), body]),
    state: () => store.getState() as unknown as RootState,
    reopen: () => {
      openings += 1;
    },
    send: async (...all: Action[]) => {
      seen.length = 0;
      for (const action of all) store.dispatch(action);
      await new Promise((resolve) => setTimeout(resolve, 20));
      return seen.map(({ type, payload }) => payload?.title || payload?.message || type);
    },
  };
};
const get = actions.getWorkoutDef({ id: 7, planId: 3 });

test('the newest answer for a definition counts, and the loader ends with the last', async () => {
  const first = later<Answer>();
  const answers = [first.promise, { data: { workoutDef: [{ ...definition, name: 'Renamed' }] } }];
  const app = start({ 'workoutDef/get': () => answers.shift()! });
  await app.send(get, get);
  expect(isInProgress(app.state(), 7)).toBe(true);
  first.give({ data: { workoutDef: [definition] } });
  await app.send();
  expect(app.state().workoutDef.data[7].workoutData[0].name).toBe('Renamed');
  expect(isInProgress(app.state(), 7)).toBe(false);
});

test('of an exercise that doesn’t say so, nothing is written down', async () => {
  const exercises = [{ def: { id: 1, name: 'Stretch' }, stats: [{ setID: 1 }] }];
  const app = start({ 'workoutDef/get': () => ({ data: { workoutDef: [{ ...definition, exercises }] } }) });
  await app.send(get);
  expect(app.state().workoutDef.data[7].workoutData[0].exercises?.[0].def.recordType).toBe('general');
});

test.each<[Answer, string]>([
  // The server leaves out an empty list.
  [{ data: {} }, 'ENTRY_DELETED'],
  [{ status: 404, data: { code: 404 } }, 'ENTRY_DELETED'],
  [{ status: 403, data: { code: 403 } }, 'NO_PRIVILEGE'],
  [{ data: '' }, 'CONNECTION_ERROR'],
])('after the answer %j a definition is missing for the reason %s, until it comes', async (answer, reason) => {
  const answers = [answer, { data: { workoutDef: [definition] } }];
  const app = start({ 'workoutDef/get': () => answers.shift()! });
  await app.send(get);
  expect(app.state().workoutDef.error).toEqual({ 7: reason });
  await app.send(get);
  expect(app.state().workoutDef.error).toEqual({});
});

test('a definition that the phone holds can be read without an answer, unless it was changed', async () => {
  const answers: Answer[] = [{ data: { workoutDef: [definition] } }];
  const app = start({ 'workoutDef/get': () => answers.shift() ?? { status: 504 } });
  await app.send(get);
  const fromElsewhere = actions.getWorkoutDef({ id: 7, planId: null });
  expect(await app.send(inPlace(fromElsewhere))).toEqual([get.type]);
  expect(app.state().workoutDef).toMatchObject({ error: {}, data: { 7: { planId: null } } });
  await app.send(get);
  expect(app.state().workoutDef.error).toEqual({ 7: 'CONNECTION_ERROR' });
});

test('a definition that comes only by another try is still one of its plan', async () => {
  const answers: Answer[] = [{ status: 504 }, { data: { workoutDef: [definition] } }];
  const app = start({ 'workoutDef/get': () => answers.shift()! });
  await app.send(get);
  await app.send(reloadOpenScreens());
  expect(app.state().workoutDef.data[7]).toMatchObject({ workoutData: [definition], planId: 3 });
});

test('days that are unpicked go first, new ones follow in turn, and what others have done since stays', async () => {
  const createdBy = { id: CLARA };
  const planned = [
    { id: 1, date: '2024-03-04', createdBy },
    { id: 2, date: '2024-03-05', createdBy },
    { id: 3, date: '2024-03-06', fromProgram: true },
    { id: 4, date: '2024-03-10', createdBy },
    { id: 5, date: '2024-03-11', createdBy },
  ];
  const isDone = (id: number) => id === 4;
  const moved: Record<number, string> = { 5: '2024-03-12' };
  const byColleague = { id: 8, type: 'workoutRegular', status: 'scheduled', detail: { workoutID: 7 } };
  const app = start({
    'calendar/getList': () => ({ data: { calendar: [{ date: '2024-03-07', items: [byColleague] }] } }),
    'trainingPlan/getDailyWorkoutList': () => ({ data: { dailyWorkouts: planned } }),
    'dailyWorkout/set': ({ dailyWorkouts }) =>
      dailyWorkouts[0].date === '2024-03-09' ? { status: 406 } : { data: { dailyWorkoutIDs: [9] } },
    'workoutDef/get': () => ({ data: { workoutDef: [definition] } }),
    'dailyWorkout/get': ({ ids: [id] }) => {
      const date = moved[id] ?? planned.find((one) => one.id === id)?.date;
      return { data: { dailyWorkouts: [{ id, date, status: isDone(id) ? 'tracked' : 'scheduled' }] } };
    },
  });
  await app.send(get);
  app.sent();
  const dates = ['2024-03-05', '2024-03-07', '2024-03-08', '2024-03-09', '2024-03-13'];
  const request = actions.scheduleDailyWorkouts({
    workoutID: 7,
    dates,
    seen: planned.flatMap(({ date, fromProgram }) => (fromProgram ? [] : [date])),
    userID: CLARA,
    planId: 3,
  });
  const seen = await app.send(actions.scheduledWorkoutsLoading(7, true), request, request);
  const changes = app.sent().filter(([path]) => !['dailyWorkout/get', 'calendar/getList'].includes(path));
  expect(changes.map(([path, body]) => [path, body.ids ?? body.dailyWorkouts?.[0].date])).toEqual([
    ['dailyWorkout/delete', [1]],
    ['dailyWorkout/set', '2024-03-08'],
    ['dailyWorkout/set', '2024-03-09'],
    ['trainingPlan/getDailyWorkoutList', undefined],
  ]);
  expect(seen).toContain('Error');
  expect(app.state().scheduledWorkouts.isLoading).toEqual({ 7: false });
});

test('what comes late doesn’t close the screen that the user has gone to', async () => {
  const copy = actions.duplicateWorkoutDef({ id: 7, planId: 3, name: 'Legs again' });
  const begin = actions.addDailyWorkout(7, '2024-03-05', true);
  const answers = { 'dailyWorkout/set': () => ({ data: { dailyWorkoutIDs: [9] } }) };
  const leavesOf = (types: string[]) => types.filter((type) => /BACK|REPLACE_DAILY/.test(type)).length;
  expect(leavesOf(await start(answers).send(copy, begin))).toBe(2);
  expect(leavesOf(await start(answers, 'Messenger').send(copy, begin))).toBe(0);
});

test('whoever has left a start and opened its workout again doesn’t lose it', async () => {
  const answer = later<Answer>();
  const app = start({
    'calendar/getList': () => ({ data: { calendar: [] } }),
    'dailyWorkout/set': () => answer.promise,
  });
  const begin = actions.addDailyWorkout(7, '2024-03-05', true, true);
  await app.send(begin);
  app.reopen();
  await app.send(begin);
  answer.give({ data: { dailyWorkoutIDs: [9] } });
  const seen = await app.send();
  expect(seen).toContain(actions.replaceDailyWorkout({ id: 9 }).type);
  expect(seen.join()).not.toContain('DELETE');
});

test('a refusal that comes as a code is told, and nobody leaves as if the copy were there', async () => {
  const app = start({ 'workoutDef/copy': () => ({ data: { code: 20 } }) });
  const seen = await app.send(actions.duplicateWorkoutDef({ id: 7, planId: 3, name: 'Legs' }));
  expect(seen).toContain(strings.dialogs.errorNonUniqueName);
  expect(seen.join()).not.toContain('BACK');
});

test('a definition that a colleague has extended since it was opened isn’t deleted', async () => {
  const dips = { def: { id: 3, name: 'Dips', recordType: 'strength' } };
  const answers = [definition, { ...definition, exercises: [dips] }, { ...definition, exercises: [dips] }];
  const app = start({ 'workoutDef/get': () => ({ data: { workoutDef: [answers.shift()] } }) });
  await app.send(get);
  expect(await app.send(actions.deleteWorkoutDef(7, 3))).toContain(strings.dialogs.changedMeanwhile);
  expect(app.sent().map(([path]) => path)).not.toContain('workoutDef/delete');
  expect(app.state().workoutDef.data[7].workoutData[0].exercises).toHaveLength(1);
});

test('a definition takes over what was changed of a day’s exercises, and neither its results nor anything else', async () => {
  const squat = { id: 1, name: 'Squat', recordType: 'strength', sets: 3 } as const;
  const row = { id: 2, name: 'Row', recordType: 'strength', sets: 3 } as const;
  const byColleague = [{ def: { ...squat, target: '8 reps' } }, { def: { ...row, id: 3, name: 'Dips' } }];
  const latest = { ...definition, exercises: byColleague };
  const app = start({ 'workoutDef/get': () => ({ data: { workoutDef: [latest] } }) });
  const entry = { def: squat, dailyExerciseID: 8 };
  const edited = {
    exercises: [{ ...entry, def: { ...squat, sets: 4 }, stats: [{ setID: 1, reps: 5 }] }, { def: row }],
  };
  await app.send(actions.applyDailyToWorkout(7, { seen: { exercises: [entry] }, edited }));
  const [, change] = app.sent();
  const exercises = [{ def: { ...squat, target: '8 reps', sets: 4 } }, { def: row }, byColleague[1]];
  expect(change).toEqual(['workoutDef/set', { workoutDef: { id: 7, exercises } }]);
});
