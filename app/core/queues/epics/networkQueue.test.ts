/*
 * Runs the offline queue through a real store with its reducers and epics, replacing just the
 * timers and the answer of `network.isConnected`. A queued request reaches the `feature` epic as
 * its own action, is recorded there, and then stays running until the test reports a result
 * through `end`. The tests compare `names`, the requests started so far, with `queued`, those
 * still in the queue, which include the running one.
 */
import { applyMiddleware, combineReducers, createStore } from 'redux';
import { mergeMap } from 'rxjs';
import { connectivityChange } from '@/core/connectivity/actions';
import { connectivityEpic } from '@/core/connectivity/epics';
import { connectivityStateReducer as connectivityState } from '@/core/connectivity/reducer';
import { networkRequest } from '@/core/queues/actions';
import { networkQueueEpic } from '@/core/queues/epics/networkQueue';
import { handleNetworkResult } from '@/core/queues/networkQueueHandler';
import { networkQueueReducer as networkQueue } from '@/core/queues/reducer/networkQueue';
import { runtimeStateReducer as runtimeState } from '@/core/queues/reducer/runtimeState';
import type { QueuedRequest } from '@/core/queues/types';
import { NO_OP } from '@/core/requests/helpers';
import { createEpicMiddleware, type Epic, ofType } from '@/core/store/epics';
import { createRootEpic } from '@/core/store/rootEpic';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { network } from '@/platform/network/network';

const download = (name: string) => ({ type: 'DOWNLOAD', payload: name });

/**
 * Creates a store whose downloads end when the test says so. "BURST" queues two requests at once, and "BREAK" makes the epics
 * restart.
 */
const setUp = () => {
  // One item per start, in order, so a repeated request appears again. `end` takes an index into
  // this list, which lets a test finish an older run after a newer one.
  const runs: QueuedRequest[] = [];
  const feature: Epic = (actions, { dispatch }) =>
    actions.pipe(
      ofType('DOWNLOAD', 'BURST', 'BREAK'),
      mergeMap((action) => {
        // Throwing inside `mergeMap` fails the whole stream, not just this action. The check comes
        // before the recording, so a 'broken' request never shows up in `names`.
        if (action.type === 'BREAK' || action.payload === 'broken') throw new Error('broken');
        if (action.type === 'DOWNLOAD') runs.push(action as QueuedRequest);
        else for (const name of action.payload) dispatch(networkRequest(download(name)));
        // Emits nothing, so the request stays unfinished until `end` dispatches its result.
        return [];
      }),
    );
  const middleware = createEpicMiddleware(servicesWith());
  const store = createStore(
    combineReducers({ networkQueue, runtimeState, connectivityState }),
    applyMiddleware(middleware),
  );
  middleware.run(createRootEpic([feature, networkQueueEpic, connectivityEpic]));
  const names = () => runs.map(({ payload }) => payload);
  const queued = () => {
    const { queue, byId } = store.getState().networkQueue;
    return queue.map((id) => byId[id].payload);
  };
  const end = (run: number, success: boolean) => {
    store.dispatch(handleNetworkResult(runs[run], success));
    // Lets pending promises and timers that are due run, so the next request has started once the
    // caller has awaited this.
    return jest.advanceTimersByTimeAsync(0);
  };
  // Changes both the platform's answer and the state in the store. A test that needs them to
  // disagree sets the mock alone.
  const connect = (connected: boolean) => {
    jest.spyOn(network, 'isConnected').mockReturnValue(connected);
    store.dispatch(connectivityChange(connected));
  };
  return { store, names, queued, end, connect, runs };
};

beforeEach(() => {
  jest.useFakeTimers();
  // Sets the connection back to true, because an earlier test may have left the mock at false.
  jest.spyOn(network, 'isConnected').mockReturnValue(true);
});

test('requests that are queued without a connection run one after the other when it returns', async () => {
  const { store, names, queued, end, connect } = setUp();
  connect(false);
  store.dispatch(networkRequest(download('a')));
  store.dispatch(networkRequest(download('b')));
  connect(true);
  // The two steps pin the delay after a reconnection: nothing has started at 4999 ms, and the
  // first request starts at 5000 ms.
  await jest.advanceTimersByTimeAsync(4999);
  expect(names()).toEqual([]);
  await jest.advanceTimersByTimeAsync(1);
  expect(names()).toEqual(['a']);
  await end(0, true);
  await end(1, true);
  expect(names()).toEqual(['a', 'b']);
  expect(queued()).toEqual([]);
});

test("a lost connection during a request doesn't count as a failed attempt", async () => {
  const { store, names, queued, end, connect } = setUp();
  // With a limit of one attempt, a single counted failure would already remove the request.
  store.dispatch(networkRequest(download('a'), 5, 1));
  // The connection is gone, but the store hasn't been told yet when the failure arrives.
  jest.spyOn(network, 'isConnected').mockReturnValue(false);
  await end(0, false);
  expect(names()).toEqual(['a']);
  connect(false);
  connect(true);
  await jest.advanceTimersByTimeAsync(5000);
  expect(names()).toEqual(['a', 'a']);
  connect(false);
  await end(1, false);
  expect(queued()).toEqual(['a']);
  expect(store.getState().networkQueue.byId[0].meta.attempts).toBe(0);
});

test('two requests that are queued at once get different ids and run one after the other', async () => {
  const { store, names, end, runs } = setUp();
  store.dispatch({ type: 'BURST', payload: ['a', 'b'] });
  expect(names()).toEqual(['a']);
  await end(0, true);
  expect(names()).toEqual(['a', 'b']);
  expect(runs.map(({ meta }) => meta.id)).toEqual([0, 1]);
});

test('a request with a higher priority runs earlier, but after the running one', () => {
  const { store, queued } = setUp();
  for (const [name, priority] of Object.entries({ a: 5, b: 5, c: 3, d: 7, e: 5, f: 1 })) {
    store.dispatch(networkRequest(download(name), priority));
  }
  // 'a' is already running, so 'd' with priority 7 comes second. 'b' and 'e' share priority 5 and
  // keep the order in which they were added.
  expect(queued()).toEqual(['a', 'd', 'b', 'e', 'c', 'f']);
});

test('a request is removed after its last attempt, and never if it has no limit', async () => {
  const { store, names, queued, end } = setUp();
  store.dispatch(networkRequest(download('twice')));
  // A `maxAttempts` of 0 means no limit.
  store.dispatch(networkRequest(download('for ever'), 5, 0));
  for (let run = 0; run < 6; run++) await end(run, false);
  // A failed request goes behind the waiting one, so the two alternate until 'twice' fails for the
  // second time in run 2. Six runs have ended, and the seventh is still going.
  expect(names()).toEqual(['twice', 'for ever', 'twice', 'for ever', 'for ever', 'for ever', 'for ever']);
  expect(queued()).toEqual(['for ever']);
  expect(store.getState().networkQueue.failedDownloads).toEqual([download('twice')]);
});

test("a late result of a repeated request doesn't count for another request", async () => {
  const { store, names, queued, end, connect } = setUp();
  store.dispatch(networkRequest(download('cut off')));
  connect(false);
  await jest.advanceTimersByTimeAsync(500);
  connect(true);
  await jest.advanceTimersByTimeAsync(5000);
  await end(1, true);
  store.dispatch(networkRequest(download('next')));
  // Run 0 was cut off and its repetition, run 1, has already succeeded. Its late success must
  // leave 'next', now running, in the queue.
  await end(0, true);
  expect(names()).toEqual(['cut off', 'cut off', 'next']);
  expect(queued()).toEqual(['next']);
});

test('the running request is repeated after the epics have restarted', async () => {
  const { store, names } = setUp();
  store.dispatch(networkRequest(download('a')));
  store.dispatch({ type: 'BREAK' });
  // No reconnection takes place here, so the repetition comes without the delay of 5000 ms.
  await jest.advanceTimersByTimeAsync(0);
  expect(names()).toEqual(['a', 'a']);
});

test('a request that makes the epics restart each time is removed', async () => {
  const { store, names, queued, end } = setUp();
  store.dispatch(networkRequest(download('broken')));
  store.dispatch(networkRequest(download('a')));
  await jest.advanceTimersByTimeAsync(0);
  expect(names()).toEqual(['a']);
  await end(0, true);
  expect(queued()).toEqual([]);
});

test("the result of a request that isn't from the queue is ignored", () => {
  // This action has no `meta`, which `networkRequest` would have added.
  expect(handleNetworkResult(download('a'), true)).toEqual(NO_OP);
});
