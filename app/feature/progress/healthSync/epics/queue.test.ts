import { applyMiddleware, combineReducers, createStore } from 'redux';
import { stateOf } from '@/common/testing/people';
import * as User from '@/common/user/selectors';
import { saveConnectivityState } from '@/core/connectivity/actions';
import { connectivityStateReducer as connectivityState } from '@/core/connectivity/reducer';
import { RequestService } from '@/core/server/RequestService';
import { fakeServer, later } from '@/core/server/testing/fakeServer';
import { createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { servicesWith } from '@/core/store/testing/servicesWith';
import {
  addItemToHealthQueue,
  addItemToQueueStore,
  batchAddItemsQueue,
  resetHealthDataQueue,
  setSyncedRecords,
} from '@/feature/progress/healthSync/actions';
import { toItems } from '@/feature/progress/healthSync/epics/healthKit/items';
import { healthQueueEpics } from '@/feature/progress/healthSync/epics/queue';
import { healthConnectReducer } from '@/feature/progress/healthSync/reducer/healthConnect';
import { healthDataReducer } from '@/feature/progress/healthSync/reducer/healthData';
import { HealthDataService } from '@/feature/progress/healthSync/service';
import type { HealthDataState, NewHealthItem } from '@/feature/progress/healthSync/types';

jest.mock('@/core/errors/crashLogger', () => ({ crashLogger: { log: jest.fn(), recordError: jest.fn() } }));

const CLARA = 11;
const steps = (count: number, date = '2026-05-20', userID = CLARA): NewHealthItem => ({
  data: { type: 'GENERAL', params: { userID, type: 'step', date, source: 'appleHealthKit', data: { steps: count } } },
});

const weighed = (bodyWeight: number, date = '2026-05-20 07:00:00', userID = CLARA): NewHealthItem => ({
  measuredAt: '2026-05-20 11:00:00',
  data: {
    type: 'BODY_STATS',
    params: {
      userID,
      source: 'appleHealthKit',
      date,
      type: 'bodyWeight',
      unitWeight: 'kg',
      data: { bodyWeight },
    },
  },
});
const asleep = (...times: [from: string, to: string][]): NewHealthItem => {
  const data = times.map(([from, to]) => ({
    type: 'asleep',
    startTime: `2026-05-${from}:00`,
    endTime: `2026-05-${to}:00`,
  }));
  return { data: { type: 'SLEEP', params: { userID: CLARA, source: 'healthConnect', data } } };
};

type Answer = { status?: number; data?: unknown };

/** Returns the value in a request, or for sleep the start times. */
const getReading = ({ data }: { data: any }) =>
  data.steps ?? data.bodyWeight ?? data.restingHeartRate ?? data.map(({ startTime }: any) => startTime);

/** Starts a client's app. `waiting` are items that are already in the queue, as after a restart. */
const start = (answer: (count: number) => Answer | Promise<Answer> = () => ({}), waiting: NewHealthItem[] = []) => {
  const sent = fakeServer(({ body }) => answer(body.data.steps));
  const healthDataService = new HealthDataService(new RequestService('https://api.test'));
  const middleware = createEpicMiddleware(servicesWith({ User, healthDataService }));
  const { healthData: _, healthConnect: ___, connectivityState: __, ...others } = stateOf('fullClient');
  const kept = Object.fromEntries(Object.keys(others).map((key) => [key, (slice = null) => slice]));
  const reducer = combineReducers({
    ...kept,
    healthData: healthDataReducer,
    healthConnect: healthConnectReducer,
    connectivityState,
  });
  const store = createStore(reducer, others as any, applyMiddleware(middleware));
  for (const [index, item] of waiting.entries()) store.dispatch(addItemToQueueStore({ ...item, id: `${index}` }));
  middleware.run(healthQueueEpics);
  return {
    dispatch: store.dispatch,
    queue: () => (store.getState() as unknown as { healthData: HealthDataState }).healthData.queue,
    /** The records that later syncs skip. */
    read: () => (store.getState() as unknown as RootState).healthConnect.syncedRecords,
    sent: async (milliseconds = 100) => {
      await jest.advanceTimersByTimeAsync(milliseconds);
      // Each response takes a few turns, and starts the next request.
      for (let turn = 0; turn < 20; turn += 1) await jest.advanceTimersByTimeAsync(1);
      return sent.splice(0).map(({ body }) => getReading(body));
    },
  };
};

beforeEach(() => void jest.useFakeTimers());
afterEach(() => void jest.useRealTimers());

test('queued items are sent one after another, also after a restart', async () => {
  const first = later<Answer>();
  const app = start((count) => (count === 1 ? first.promise : {}), [steps(1), steps(2)]);
  app.dispatch(addItemToHealthQueue(steps(3)));
  expect(await app.sent()).toEqual([1]);
  first.give({});
  expect(await app.sent()).toEqual([2, 3]);
  expect(app.queue()).toEqual([]);
});

test('an older total is never sent after a newer one, and a refused item is dropped', async () => {
  const answers: Answer[] = [{ status: 503 }, {}, { status: 406 }, { data: { code: 20 } }, {}];
  const app = start(() => answers.shift() ?? {});
  app.dispatch(batchAddItemsQueue([steps(1), steps(2), steps(3), steps(4)]));
  expect(await app.sent()).toEqual([1]);
  app.dispatch(addItemToHealthQueue(steps(5)));
  expect(await app.sent()).toEqual([]);
  expect(await app.sent(30_000)).toEqual([1, 2, 3, 4, 5]);
  expect(app.queue()).toEqual([]);
});

test('an item with a server error doesn’t block others, and is dropped only while the server accepts others', async () => {
  let isDown = true;
  const app = start((count) => (isDown || count === 1 ? { status: 500 } : {}));
  app.dispatch(batchAddItemsQueue([steps(1), steps(2), steps(3, '2026-05-19')]));
  await app.sent(3_600_000);
  expect(app.queue()).toHaveLength(3);

  isDown = false;
  await app.sent(60_000);
  // A newer total of the same day waits for the older one.
  expect(app.queue().map(({ data }) => (data.params as any).data.steps)).toEqual([1, 2]);
  for (const day of ['16', '17', '18']) {
    app.dispatch(addItemToHealthQueue(steps(4, `2026-05-${day}`)));
    await app.sent(60_000);
  }
  expect(app.queue()).toEqual([]);
});

test('an item is retried after a temporary refusal, and a dropped one is read again', async () => {
  const answers: Answer[] = [{ status: 429 }, { status: 408 }, {}];
  const patient = start(() => answers.shift() ?? {}, [steps(1)]);
  expect(await patient.sent(60_000)).toEqual([1, 1, 1]);

  const app = start((count) => [{ status: 503 }, { status: 406 }][count - 1] ?? {});
  app.dispatch(setSyncedRecords({ broken: { date: '2026-05-20' }, refused: { date: '2026-05-20' } }));
  app.dispatch(
    batchAddItemsQueue([
      { ...steps(1), externalID: 'broken' },
      { ...steps(2, '2026-05-19'), externalID: 'refused' },
    ]),
  );
  for (const day of ['15', '16', '17', '18']) {
    app.dispatch(addItemToHealthQueue(steps(4, `2026-05-${day}`)));
    await app.sent(60_000);
  }
  expect(app.queue()).toEqual([]);
  expect(Object.keys(app.read())).toEqual(['refused']);
});

test('data that the server already has isn’t sent again, but changed data is', async () => {
  // The app was closed before the server's response.
  const app = start(undefined, [weighed(71.4)]);
  const offline = start();
  offline.dispatch(saveConnectivityState(false));
  for (const { dispatch } of [app, offline]) {
    dispatch(batchAddItemsQueue([weighed(71.4), steps(5)]));
    // After a long flight, the weight belongs to another day.
    dispatch(batchAddItemsQueue([weighed(71.4, '2026-05-21 01:00:00'), steps(5)]));
  }
  expect(await app.sent()).toEqual([71.4, 5]);
  offline.dispatch(saveConnectivityState(true));
  expect(await offline.sent()).toEqual([71.4, 5]);
  app.dispatch(resetHealthDataQueue());
  app.dispatch(batchAddItemsQueue([weighed(71.4), weighed(71.2), steps(5)]));
  expect(await app.sent()).toEqual([71.2, 5]);
  // Data of the next user on this phone is sent, although it is equal.
  app.dispatch(batchAddItemsQueue([weighed(71.4, undefined, 12)]));
  expect(app.queue()).toHaveLength(1);
});

test('a day’s last reading is sent again whenever it changes, also back to an earlier value', async () => {
  const app = start();
  const read = async (kind: 'bodyWeight' | 'restingHeartRate', readings: Record<string, number>) => {
    const samples = Object.entries(readings).map(([time, quantity]) => ({ date: `2026-05-20 ${time}:00`, quantity }));
    app.dispatch(batchAddItemsQueue(toItems[kind](samples, CLARA)));
    return app.sent();
  };
  // The second weight was somebody else's, and is deleted from the store later.
  expect(await read('bodyWeight', { '07:00': 71.4, '20:00': 95 })).toEqual([71.4, 95]);
  expect(await read('bodyWeight', { '07:00': 71.4 })).toEqual([71.4]);
  expect(await read('bodyWeight', { '07:00': 71.4 })).toEqual([]);
  // The resting heart rate is recalculated during the day.
  const pulses: number[] = [];
  for (const pulse of [62, 61, 61, 62, 62]) pulses.push(...(await read('restingHeartRate', { '00:04': pulse })));
  expect(pulses).toEqual([62, 61, 62]);
});

test('only nights with new data are sent, and each as a whole', async () => {
  const app = start();
  const first = asleep(['18 23:00', '19 02:00'], ['19 02:30', '19 06:00']);
  const both = asleep(['18 23:00', '19 02:00'], ['19 02:30', '19 06:00'], ['19 23:10', '20 05:00']);
  const later = asleep(
    ['18 23:00', '19 02:00'],
    ['19 02:30', '19 06:00'],
    ['19 23:10', '20 05:00'],
    ['20 05:20', '20 07:00'],
  );
  const sent: string[][] = [];
  for (const item of [first, first, both, both, later]) {
    app.dispatch(batchAddItemsQueue([item]));
    sent.push(...(await app.sent()));
  }
  expect(sent).toEqual([
    ['2026-05-18 23:00:00', '2026-05-19 02:30:00'],
    ['2026-05-19 23:10:00'],
    ['2026-05-19 23:10:00', '2026-05-20 05:20:00'],
  ]);
});

test('without a connection all items wait, and none is queued twice', async () => {
  const app = start();
  app.dispatch(saveConnectivityState(false));
  // The last steps are sent because the count has changed back. Yesterday's two readings are each sent once.
  const yesterday = [8, 9].map((count) => steps(count, '2026-05-19'));
  for (const count of [1, 1, 2, 2, 1]) app.dispatch(batchAddItemsQueue([steps(count), ...yesterday]));
  expect(await app.sent(3_600_000)).toEqual([]);
  app.dispatch(saveConnectivityState(true));
  expect(await app.sent()).toEqual([1, 8, 9, 2, 1]);
});

test('another user’s items are never sent, and a disconnect clears the queue', async () => {
  const first = later<Answer>();
  const app = start(() => first.promise, [steps(1, '2026-05-20', 12)]);
  app.dispatch(batchAddItemsQueue([steps(2), steps(3)]));
  app.dispatch(resetHealthDataQueue());
  first.give({});
  expect(await app.sent()).toEqual([2]);
});
