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

type Answer = { status?: number; data?: unknown };

/** The app of a client, after a restart when something waits already. */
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
    /** What no sync brings again. */
    read: () => (store.getState() as unknown as RootState).healthConnect.syncedRecords,
    sent: async (milliseconds = 100) => {
      await jest.advanceTimersByTimeAsync(milliseconds);
      // Each answer takes a few turns, and the next request follows it.
      for (let turn = 0; turn < 20; turn += 1) await jest.advanceTimersByTimeAsync(1);
      return sent.splice(0).map(({ body }) => body.data.steps);
    },
  };
};

beforeEach(() => void jest.useFakeTimers());
afterEach(() => void jest.useRealTimers());

test('what waits goes out one after the other, also what a restart has found', async () => {
  const first = later<Answer>();
  const app = start((count) => (count === 1 ? first.promise : {}), [steps(1), steps(2)]);
  app.dispatch(addItemToHealthQueue(steps(3)));
  expect(await app.sent()).toEqual([1]);
  first.give({});
  expect(await app.sent()).toEqual([2, 3]);
  expect(app.queue()).toEqual([]);
});

test('an older total never comes after a newer one: what failed goes first, what is refused goes nowhere', async () => {
  const answers: Answer[] = [{ status: 503 }, {}, { status: 406 }, { data: { code: 20 } }, {}];
  const app = start(() => answers.shift() ?? {});
  app.dispatch(batchAddItemsQueue([steps(1), steps(2), steps(3), steps(4)]));
  expect(await app.sent()).toEqual([1]);
  app.dispatch(addItemToHealthQueue(steps(5)));
  expect(await app.sent()).toEqual([]);
  expect(await app.sent(30_000)).toEqual([1, 2, 3, 4, 5]);
  expect(app.queue()).toEqual([]);
});

test('what the server breaks down over doesn’t keep the others, and is given up only while it takes them', async () => {
  let isDown = true;
  const app = start((count) => (isDown || count === 1 ? { status: 500 } : {}));
  app.dispatch(batchAddItemsQueue([steps(1), steps(2), steps(3, '2026-05-19')]));
  await app.sent(3_600_000);
  expect(app.queue()).toHaveLength(3);

  isDown = false;
  await app.sent(60_000);
  // A newer total of the day waits for the older one.
  expect(app.queue().map(({ data }) => (data.params as any).data.steps)).toEqual([1, 2]);
  for (const day of ['16', '17', '18']) {
    app.dispatch(addItemToHealthQueue(steps(4, `2026-05-${day}`)));
    await app.sent(60_000);
  }
  expect(app.queue()).toEqual([]);
});

test('what the server takes later is sent again, and what is given up for its failures is news again', async () => {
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

test('without a connection everything waits, and nothing is said twice', async () => {
  const app = start();
  app.dispatch(saveConnectivityState(false));
  // Steps that were taken back are news again. A day with two readings isn't.
  const yesterday = [8, 9].map((count) => steps(count, '2026-05-19'));
  for (const count of [1, 1, 2, 2, 1]) app.dispatch(batchAddItemsQueue([steps(count), ...yesterday]));
  expect(await app.sent(3_600_000)).toEqual([]);
  app.dispatch(saveConnectivityState(true));
  expect(await app.sent()).toEqual([1, 8, 9, 2, 1]);
});

test('nothing of another user is sent, and nothing after the store was disconnected', async () => {
  const first = later<Answer>();
  const app = start(() => first.promise, [steps(1, '2026-05-20', 12)]);
  app.dispatch(batchAddItemsQueue([steps(2), steps(3)]));
  app.dispatch(resetHealthDataQueue());
  first.give({});
  expect(await app.sent()).toEqual([2]);
});
