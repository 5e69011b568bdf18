import { applyMiddleware, combineReducers, createStore } from 'redux';
import { stateOf } from '@/common/testing/people';
import { unitsChanged } from '@/common/units/actions';
import * as Units from '@/common/units/units';
import * as User from '@/common/user/selectors';
import { UserService } from '@/common/user/service';
import { AppleWatchModule } from '@/common/watch/watchStats';
import { CardioTypes } from '@/common/workouts/cardioActivities';
import * as Cardio from '@/common/workouts/cardioDistances';
import { inPlace } from '@/core/requests/inPlace';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer, later } from '@/core/server/testing/fakeServer';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { commentsV4Reducer } from '@/feature/community/comments/reducer';
import { CommentsService } from '@/feature/community/comments/service';
import { CalendarService } from '@/feature/schedule/calendar/service';
import * as actions from '@/feature/training/cardio/actions';
import { cardioEpics } from '@/feature/training/cardio/epics';
import { cardioReducer } from '@/feature/training/cardio/reducer';
import { cardioEntries } from '@/feature/training/cardio/selectors';
import { CardioService } from '@/feature/training/cardio/service';
import type { CardioInput, DailyCardio } from '@/feature/training/cardio/types';
import { network } from '@/platform/network/network';
import { infoBlock } from '@/ui/dialogs/app/infoBlock';

type Answer = { status?: number; data?: unknown };
const { rowing, yoga } = CardioTypes;
const TODAY = '2024-03-05';
const entry: DailyCardio = { id: 3, name: 'Rowing', date: TODAY, status: 'scheduled', exerciseID: rowing };
const entered: CardioInput = { time: 480, workDuration: 480, status: 'tracked', distance: '2000', calories: '' };
const record = { dailyExerciseID: 0, exerciseID: rowing, name: 'Rowing', recordType: 'cardio', bestStats: {} };

const start = (answers: Record<string, Answer | ((id: number) => Answer | Promise<Answer>)> = {}, known = entry) => {
  const sent = fakeServer(({ url, body }) => {
    const path = url.split('/').at(-1) ?? '';
    const answer = answers[path];
    if (typeof answer === 'function') return answer(body.id);
    return answer ?? { data: { get: known, set: { id: 3 }, getClientSummary: { cardioTotal: 2 } }[path] ?? {} };
  });
  const server = new RequestService('https://api.test');
  const routes = [
    { name: 'Main' },
    { name: 'Cardio', params: { id: '3' } },
    { name: 'CardioInputsData', params: { id: '3' } },
  ];
  const selectors = {
    currentScreenName: () => 'CardioInputsData',
    currentScreenParams: () => ({ id: '3' }),
    getSnapshot: () => ({ routes }),
    isScreenInRoutes: (name: string) => () => name === 'Cardio',
    mainTabsFocusedName: () => 'Calendar',
    screenParams: () => () => ({ id: '3' }),
  };
  const services = servicesWith({
    AppleWatchModule,
    Cardio,
    calendarService: new CalendarService(server),
    cardioService: new CardioService(server),
    commentService: new CommentsService(server),
    InfoBlock: infoBlock,
    NavigationService: { selectors } as any,
    Units,
    User,
    userService: new UserService(server),
  });
  const seen: Action[] = [];
  const log = (slice = null, action: Action) => {
    seen.push(action);
    return slice;
  };
  const state = stateOf('fullClient', { userSettings: { 11: { unitDistance: 'km' } } } as any);
  const others = Object.fromEntries(Object.keys(state).map((key) => [key, (slice = null) => slice]));
  const middleware = createEpicMiddleware(services);
  const store = createStore(
    combineReducers({ ...others, cardio: cardioReducer, commentsV4: commentsV4Reducer, log }),
    { ...state, cardio: undefined } as any,
    applyMiddleware(middleware),
  );
  middleware.run(cardioEpics);
  store.dispatch(actions.addCardioEntry(known));
  return {
    sent: (path: string) => sent.filter(({ url }) => url.endsWith(path)).map(({ body }) => body),
    cardio: () => (store.getState() as unknown as RootState).cardio,
    send: async (action: Action) => {
      seen.length = 0;
      store.dispatch(action);
      await jest.advanceTimersByTimeAsync(100);
      return seen.slice(1).map(({ type }) => type.replace('QLNavigation@', ''));
    },
  };
};

beforeEach(() => {
  jest.useFakeTimers({ now: new Date('2024-03-05T18:20:07') });
  jest.spyOn(network, 'isConnected').mockReturnValue(true);
  AppleWatchModule.clearStats();
});

test.each<Answer>([
  { status: 406, data: { code: 999 } },
  { data: { code: 999 } },
  { data: { code: 404 } },
  { data: { code: 403 } },
])('a save with the response %j isn’t celebrated, and loses no data', async (set) => {
  const app = start({ set });
  AppleWatchModule.setWatchStats(3, { activeCalories: 90 });
  const seen = await app.send(actions.saveInputData('3', entered));
  expect(seen).toEqual(['HANDLE_PROGRESS', 'SHOW_INFO', 'REFRESH_CALENDAR', 'HANDLE_PROGRESS']);
  expect(app.cardio().inProgress).toEqual({ 3: false });
  expect(AppleWatchModule.getWatchStats(3)).toEqual({ activeCalories: 90 });
});

const plannedAnew = { id: 8, type: 'cardio', status: 'scheduled', detail: { exerciseID: rowing } };
test.each([
  ['taken out of the plan', [], 1],
  ['planned anew', [plannedAnew], 0],
])('the results of an activity that somebody has %s meanwhile are saved', async (_, items, added) => {
  const unlessGone = (answer: Answer) => (id: number) => (id === 8 ? answer : { status: 404, data: { code: 404 } });
  const app = start({
    get: unlessGone({ data: { ...entry, id: 8 } }),
    set: unlessGone({ data: { id: 8 } }),
    add: { data: { id: 8 } },
    getList: { data: { calendar: [{ date: TODAY, items }] } },
  });
  const seen = await app.send(actions.saveInputData('3', entered));
  expect(app.sent('set').at(-1)).toMatchObject({ id: 8, distance: 2, time: 480, status: 'tracked' });
  expect(app.sent('add')).toHaveLength(added);
  expect(seen).toContain('SHOW_SUMMARY_CARDIO');
  // The screen of the deleted activity closes.
  expect(seen).toContain('CLOSE_SCREEN');
});

test('rowing is entered in metres, and emptied fields are removed', async () => {
  const app = start();
  const seen = await app.send(actions.saveInputData('3', entered));
  expect(app.sent('set')).toMatchObject([{ id: 3, distance: 2, calories: null, time: 480, status: 'tracked' }]);
  expect(seen).toContain('SHOW_SUMMARY_CARDIO');
  expect(seen).not.toContain('POST_CARDIO_SAVE');
});

test('without the totals a record isn’t celebrated, and the save still ends', async () => {
  const app = start({ set: { data: { id: 3, brokenRecord: record } }, getClientSummary: { status: 500 } });
  const seen = await app.send(actions.saveInputData('3', entered));
  expect(seen.filter((type) => ['SHOW_SUMMARY_CARDIO', 'POST_CARDIO_SAVE', 'NAVIGATE_BACK'].includes(type))).toEqual([
    'POST_CARDIO_SAVE',
    'NAVIGATE_BACK',
  ]);
});

test('values that the watch has saved itself are kept', async () => {
  const saved = { ...entry, calories: 300, activeCalories: 250, avgHeartRate: 120, maxHeartRate: 150 };
  const app = start({ get: { data: saved } });
  await app.send(actions.saveInputData('3', { ...entered, activeCalories: null }));
  expect(app.sent('set')).toMatchObject([{ calories: 300, activeCalories: 250, avgHeartRate: 120, maxHeartRate: 150 }]);
});

test('an activity stays on the day on which it was done, although somebody has moved it meanwhile', async () => {
  const app = start({ get: { data: { ...entry, date: '2024-03-07' } } });
  await app.send(actions.saveInputData('3', entered));
  expect(app.sent('set')).toMatchObject([{ date: TODAY, status: 'tracked' }]);
});

test.each<[Answer, string[]]>([
  [{ status: 404, data: { code: 404 } }, ['DELETE_CARDIO_ENTRY', 'REFRESH_CALENDAR']],
  [{ data: { code: 404 } }, ['DELETE_CARDIO_ENTRY', 'REFRESH_CALENDAR']],
  [{ data: { code: 403 } }, ['SHOW_INFO', 'RESTORE_CALENDAR_ITEM', 'REFRESH_CALENDAR']],
])('a deleted activity leaves its screens at once, and the response %j leads to %j', async (answer, follows) => {
  const app = start({ delete: answer });
  const seen = await app.send(actions.deleteCardio(3));
  expect(seen).toEqual([
    'REMOVE_CALENDAR_ITEM',
    'NAVIGATE_BACK',
    'NAVIGATE_BACK',
    'HANDLE_PROGRESS',
    ...follows,
    'HANDLE_PROGRESS',
  ]);
});

test('when the stopwatch ends the form for results opens, and the measurements of the watch are saved at once', async () => {
  const duration = { startTime: '2024-03-05 17:00:00', endTime: '2024-03-05 17:30:00', workDuration: 1800 };
  const app = start({}, { ...entry, exerciseID: yoga });
  expect(await app.send(actions.cardioTrackerEnded('3', duration))).toEqual(['REPLACE_TO_ROUTE']);

  AppleWatchModule.setWatchStats(3, { activeCalories: 90, basalCalories: 10, bpmAvg: 110 });
  AppleWatchModule.setWatchStats(5, { bpmAvg: 130 });
  const seen = await app.send(actions.cardioTrackerEnded('3', duration));
  expect(seen.slice(0, 2)).toEqual(['REPLACE_TO_ROUTE', 'SAVE_INPUT_DATA']);
  expect(app.sent('set')).toMatchObject([
    { ...duration, time: 1800, calories: 100, activeCalories: 90, avgHeartRate: 110 },
  ]);
  expect(AppleWatchModule.getWatchStats(3)).toBeUndefined();
  // These belong to a workout that isn't saved yet.
  expect(AppleWatchModule.getWatchStats(5)).toBeDefined();
});

test('the screen of a deleted activity stays open while the user is doing it, but not if it was done before', async () => {
  const gone = { get: { data: { code: 404 } } };
  expect(await start(gone).send(inPlace(actions.updateCardio(3)))).not.toContain('ERROR_ITEM_NOT_FOUND');
  const seen = await start(gone, { ...entry, status: 'tracked' }).send(inPlace(actions.updateCardio(3)));
  expect(seen).toContain('ERROR_ITEM_NOT_FOUND');
});

test('an activity that a colleague has moved opens on the day of its row, also without a connection', async () => {
  const app = start({ get: { status: 504 } });
  await app.send(actions.openCardio(3, '2024-03-09'));
  expect(app.cardio().cardioById[3].date).toBe('2024-03-09');
});

test('an activity is shown without a response, but not in its state before a change', async () => {
  const answers: Record<string, Answer> = { get: { status: 504 } };
  const app = start(answers);
  await app.send(inPlace(actions.updateCardio(3)));
  expect(app.cardio()).toMatchObject({ cardioById: { 3: entry } });
  expect(app.cardio().error).toEqual({});
  await app.send(actions.updateCardio(3, 11));
  expect(app.cardio()).toMatchObject({ cardioById: {}, error: { 3: 'CONNECTION_ERROR' } });
});

test('an activity stays on screen if another one was deleted, until it can’t be loaded itself', async () => {
  const app = start({ get: (id) => ({ data: { code: id === 3 ? 403 : 404 } }) });
  const errorOf = (id: string) => cardioEntries.error({ cardio: app.cardio() } as RootState, id);
  await app.send(actions.openCardio(8));
  expect([errorOf('3'), errorOf('8')]).toEqual([undefined, 'ENTRY_DELETED']);
  await app.send(actions.updateCardio(3));
  expect(errorOf('3')).toBe('NO_PRIVILEGE');
});

test('a change of one activity doesn’t block another, and the late response for that one changes nothing on screen', async () => {
  const late = later<Answer>();
  const app = start({
    get: (id) => (id === 8 ? late.promise : { data: entry }),
    set: () => new Promise(() => undefined),
  });
  await app.send(actions.openCardio(8));
  await app.send(actions.openCardio(3));
  const blocked = () => ['3', '8'].map((id) => cardioEntries.inProgress({ cardio: app.cardio() } as RootState, id));
  expect(blocked()).toEqual([false, true]);
  await app.send(actions.changeStatus(3, { status: 'tracked' }));
  late.give({ data: { code: 404 } });
  expect(await app.send({ type: 'ANY' })).not.toContain('ERROR_ITEM_NOT_FOUND');
  expect(blocked()).toEqual([true, false]);
});

test('after a change of units no old results are shown, and an activity in progress stays', async () => {
  const planned = start({ get: { status: 504 } });
  await planned.send(unitsChanged());
  expect(planned.cardio()).toMatchObject({ cardioById: { 3: entry } });
  expect(planned.cardio().error).toEqual({});

  const done = start({ get: { status: 504 } }, { ...entry, status: 'tracked', distance: 5 });
  await done.send(unitsChanged());
  expect(done.cardio()).toMatchObject({ cardioById: {}, error: { 3: 'CONNECTION_ERROR' } });
});

test('a deleted activity stays while its form has entries, but a change of its status removes it', async () => {
  const gone = { status: 404, data: { code: 404 } };
  const app = start({ get: gone, set: gone });
  await app.send(actions.saveInputData('3', entered));
  expect(app.cardio().cardioById).toEqual({ 3: entry });
  expect(await app.send(actions.changeStatus(3, { status: 'tracked' }))).toContain('SHOW_INFO');
  expect(app.cardio().cardioById).toEqual({});
});
