/*
 * Runs the sync queue's epics and reducer in a real Redux store, with a fake user service and fake
 * timers. Actions wrapped in `sync` are stored under the selected user and come back as plain
 * `SAVE` actions after a reconnection. The tests compare these with what is still stored.
 */
import { applyMiddleware, combineReducers, createStore } from 'redux';
import { connectivityChange } from '@/core/connectivity/actions';
import { connectivityStateReducer as connectivityState } from '@/core/connectivity/reducer';
import { discardSyncAction, finalizeSyncAction, sync } from '@/core/queues/actions';
import { syncQueueEpic } from '@/core/queues/epics/syncQueue';
import { syncQueueReducer as syncQueue } from '@/core/queues/reducer/syncQueue';
import { getQueueForUser, isSyncId } from '@/core/queues/sync';
import type { SyncedAction } from '@/core/queues/types';
import { createEpicMiddleware } from '@/core/store/epics';
import type { RootState } from '@/core/store/state';
import { servicesWith } from '@/core/store/testing/servicesWith';

const TRAINER = 1;
const CLIENT = 2;

/** Creates a store. `show` selects a user, and `reconnect` returns the actions that were dispatched again. */
const setUp = () => {
  // `User.id` reads this variable at each call, so `show` takes effect without a new store.
  let onScreen = TRAINER;
  const replayed: SyncedAction[] = [];
  const middleware = createEpicMiddleware(servicesWith({ User: { id: () => onScreen } }));
  // A reducer used as a recorder: an action inside `sync` has another type here, so only replayed
  // `SAVE` actions are noted. Returns null because `combineReducers` rejects undefined.
  const note = (_: unknown, action: any) => {
    if (action.type === 'SAVE') replayed.push(action);
    return null;
  };
  const store = createStore(combineReducers({ syncQueue, connectivityState, note }), applyMiddleware(middleware));
  middleware.run(syncQueueEpic);
  const kept = (userID: number) =>
    getQueueForUser(userID, store.getState() as unknown as RootState).map(({ payload }) => payload);
  const reconnect = () => {
    store.dispatch(connectivityChange(true));
    // Matches the debounce of the replay epic; with less time nothing would be replayed yet.
    jest.advanceTimersByTime(2000);
    // Empties the list too, so each call returns only its own replays.
    return replayed.splice(0);
  };
  const show = (userID: number) => {
    onScreen = userID;
  };
  return { store, kept, reconnect, show };
};

const save = (payload: string) => ({ type: 'SAVE', payload });

beforeEach(() => jest.useFakeTimers());

test('kept actions are dispatched at each reconnection until they are finished or discarded', () => {
  const { store, kept, reconnect } = setUp();
  store.dispatch(sync(save('a')));
  store.dispatch(sync(save('b')));
  const [a, b] = reconnect();
  expect([a.payload, b.payload]).toEqual(['a', 'b']);
  // The fake clock stands still between both dispatches, so the ids differ only because
  // `generateId` counts up.
  expect(a.meta.sync.id).not.toBe(b.meta.sync.id);
  expect(isSyncId(a.meta.sync.id)).toBe(true);

  // This action already has an id, so it isn't stored a second time.
  store.dispatch(sync(a));
  store.dispatch(finalizeSyncAction(a));
  // Without an id the action matches nothing, so 'b' stays in the queue.
  store.dispatch(finalizeSyncAction(save('b')));
  expect(kept(TRAINER)).toEqual(['b']);
  expect(reconnect()).toEqual([b]);
  store.dispatch(discardSyncAction(b));
  expect(reconnect()).toEqual([]);
});

test("a finished action is removed from its user's queue, also if another user is selected", () => {
  const { store, kept, reconnect, show } = setUp();
  store.dispatch(sync(save('own')));
  show(CLIENT);
  store.dispatch(sync(save("the client's")));
  const [theirs] = reconnect();
  expect(theirs.payload).toBe("the client's");

  show(TRAINER);
  // The trainer is selected now, but the action is in the client's queue.
  store.dispatch(finalizeSyncAction(theirs));
  expect(kept(CLIENT)).toEqual([]);
  expect(kept(TRAINER)).toEqual(['own']);
});
