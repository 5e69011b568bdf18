/*
 * Runs the Health Connect epics in a real Redux store and compares the actions that follow a
 * dispatched one. The phone is mocked: the health store has no records, and the background task
 * just sets a flag. The reducer notes the actions but keeps the state as it is, so no epic sees
 * the effect of an earlier action in the state. Work behind promises needs a call of `settle`
 * before its results can be checked.
 */
import { applyMiddleware, createStore } from 'redux';
import { type PersonKey, stateOf } from '@/common/testing/people';
import type { Action } from '@/core/store/action';
import { createEpicMiddleware } from '@/core/store/epics';
import { servicesWith } from '@/core/store/testing/servicesWith';
import {
  connectHC,
  deleteSyncedRecord,
  disconnectHC,
  resetHealthDataQueue,
  setChangesToken,
  startHCBackgroundWorker,
  startHCDataSync,
  stopHCBackgroundWorker,
  syncChanges,
} from '@/feature/progress/healthSync/actions';
import { healthConnectRootEpic } from '@/feature/progress/healthSync/epics/healthConnect/root';
import { getLocalHealthConnectPermission } from '@/feature/progress/healthSync/localPermissions';
import { healthConnect } from '@/platform/health/healthConnect';
import type { HealthConnectType } from '@/platform/health/types';

jest.mock('@/platform/system/system', () => ({ system: { isAndroid: true } }));
// By default there are no changes. If `hasChanged` were true at every check, each sync would ask
// for changes and these would start the next sync, without end.
jest.mock('@/platform/health/healthConnect', () => ({
  healthConnect: {
    // Must be a status that doesn't count as missing, or connecting would lead to the Play Store
    // instead of the permissions.
    checkAvailability: async () => 3,
    initialize: async () => true,
    requestPermissions: jest.fn(),
    grantedPermissions: jest.fn(),
    // Has to return a promise, because the disconnect calls `catch` on the result.
    revokePermissions: async () => undefined,
    read: async () => [],
    sum: async () => undefined,
    readChanges: jest.fn(async () => ({ changesTokenExpired: false, hasChanged: false, nextChangesToken: 'next' })),
  },
}));
/**
 * Jest moves the mocks above the imports and lets their factories use outer variables if the name
 * starts with "mock".
 */
const mockPhone = { isWaking: false };
jest.mock('@/platform/backgroundTask/backgroundTask', () => ({
  backgroundTask: {
    start: async () => {
      mockPhone.isWaking = true;
    },
    stop: async () => {
      mockPhone.isWaking = false;
    },
  },
}));

const CLARA = 11;

/**
 * Uses real time, which lets the chains of promises in the epics finish.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve, 50));

/** Runs the epics with a state that never changes. Returns the dispatched actions. */
const run = (state: object) => {
  const seen: Action[] = [];
  const middleware = createEpicMiddleware(servicesWith());
  const note = (kept: any = state, action: Action) => {
    // Leaves out Redux's own actions, such as the one that initialises the store.
    if (!action.type.startsWith('@@')) seen.push(action);
    return kept;
  };
  // The store must exist before the epics run, because the middleware receives `dispatch` when the
  // store is created.
  const store = createStore(note, applyMiddleware(middleware));
  middleware.run(healthConnectRootEpic);
  return { store, seen };
};

/** Connects the health store while the phone grants these permissions. Returns the types of the actions that follow. */
const connect = async (types: HealthConnectType[], who: PersonKey = 'fullClient') => {
  const granted = types.map((recordType) => ({ recordType }));
  // Earlier calls are cleared, so that a test can count the requests of this connection alone.
  jest.mocked(healthConnect.requestPermissions).mockClear().mockResolvedValue(granted);
  jest.mocked(healthConnect.grantedPermissions).mockResolvedValue(granted);
  // An empty cleanup date means that a cleanup is due, so the sync adds that action.
  const slices = { healthData: { queue: [] }, healthConnect: { syncedRecords: {}, lastCleanupDate: '' } };
  const { store, seen } = run(stateOf(who, slices as any));
  store.dispatch(connectHC());
  await settle();
  // Leaves out the first action, which is `connectHC` itself.
  return seen.slice(1).map(({ type }) => type);
};

test('connecting reads the data for all granted permissions, then stores the time of the sync', async () => {
  const seen = await connect(['BodyFat', 'Distance', 'Steps']);
  // Distance has no sync of its own, so two syncs follow for three permissions. The list is cut
  // after eight actions because the answer about changes arrives later and adds the new token.
  expect(seen.slice(0, 8)).toEqual([
    'HC_REQUEST_PERMISSIONS',
    'HC_START_DATA_SYNC',
    'HC_START_BACKGROUND_WORKER',
    'HC_SYNC_CHANGES_EPIC',
    'HC_SYNC_BODY_FAT',
    'HC_SYNC_STEPS',
    'healthConnect/cleanupOldSyncedRecords',
    'HEALTH_DATA_LAST_SYNC_DATE',
  ]);
  expect(await getLocalHealthConnectPermission(CLARA)).toBe(true);
  expect(mockPhone.isWaking).toBe(true);
});

test.each([
  ['nothing', []],
  ['only permissions for details', ['Distance', 'HeartRate', 'ActiveCaloriesBurned']],
] as [string, HealthConnectType[]][])(
  'a phone that grants %s is asked only once and stays disconnected',
  async (_, types) => {
    expect(await connect(types)).toEqual([
      'HC_REQUEST_PERMISSIONS',
      'HC_DISCONNECT',
      'HC_STOP_BACKGROUND_WORKER',
      resetHealthDataQueue.type,
      'HEALTH_DATA_LAST_SYNC_DATE',
    ]);
    expect(healthConnect.requestPermissions).toHaveBeenCalledTimes(1);
    // Connecting stores the permission as true before the dialog opens, so the disconnect has to
    // set it back.
    expect(await getLocalHealthConnectPermission(CLARA)).toBe(false);
    expect(mockPhone.isWaking).toBe(false);
  },
);

test('a disconnect clears the queue, and the next connection reads the unsent records again', () => {
  // The second item has no external id, so there is no synced record to forget for it.
  const queue = [{ id: '1', externalID: 'weight' }, { id: '2' }];
  const { store, seen } = run(stateOf('fullClient', { healthData: { queue } } as any));
  store.dispatch(disconnectHC());
  // These actions come at once. The one that clears the time of the last sync waits until the
  // permission is stored, so it isn't in the list yet.
  expect(seen.slice(1)).toEqual([
    stopHCBackgroundWorker(),
    deleteSyncedRecord({ id: 'weight' }),
    resetHealthDataQueue(),
  ]);
});

test('a trainer’s health data is never read', async () => {
  // The permissions are still requested, but the sync stops at the check of the user's role,
  // before anything is read.
  expect(await connect(['Steps'], 'trainer')).toEqual(['HC_REQUEST_PERMISSIONS', startHCDataSync.type]);
});

test.each([
  ['nothing new', {}, [setChangesToken('next')]],
  ['something new', { hasChanged: true }, [setChangesToken('next'), startHCDataSync()]],
  ['an expired token', { changesTokenExpired: true }, [setChangesToken(''), startHCDataSync(14)]],
])('after %s the right sync follows', async (_, answer, expected) => {
  const usual = { changesTokenExpired: false, hasChanged: false, nextChangesToken: 'next' };
  jest.mocked(healthConnect.readChanges).mockResolvedValueOnce({ ...usual, ...answer });
  // A trainer's sync goes no further than its first action, which keeps the list down to what the
  // check for changes dispatches.
  const { store, seen } = run(stateOf('trainer'));
  store.dispatch(syncChanges({ permissions: ['Steps'], changeToken: 'last' }));
  await settle();
  expect(seen.slice(1)).toEqual(expected);
});

test('a quick connect and disconnect stops the background task', async () => {
  const { store } = run(stateOf('fullClient'));
  store.dispatch(startHCBackgroundWorker());
  // Dispatched before the start has finished. The stop has to wait for it, because a start that
  // finishes last would leave the task running.
  store.dispatch(stopHCBackgroundWorker());
  await settle();
  expect(mockPhone.isWaking).toBe(false);
});
