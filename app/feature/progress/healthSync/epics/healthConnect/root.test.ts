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
  startHCDataSync,
} from '@/feature/progress/healthSync/actions';
import { healthConnectRootEpic } from '@/feature/progress/healthSync/epics/healthConnect/root';
import { getLocalHealthConnectPermission } from '@/feature/progress/healthSync/localPermissions';
import { healthConnect } from '@/platform/health/healthConnect';
import type { HealthConnectType } from '@/platform/health/types';

jest.mock('@/platform/system/system', () => ({ system: { isAndroid: true } }));
jest.mock('@/platform/health/healthConnect', () => ({
  healthConnect: {
    checkAvailability: async () => 3,
    initialize: async () => true,
    requestPermissions: jest.fn(),
    grantedPermissions: jest.fn(),
    revokePermissions: async () => undefined,
    read: async () => [],
    sum: async () => undefined,
  },
}));

const CLARA = 11;

/** Connects while the phone grants these, and gives the types of what follows. */
const connect = async (types: HealthConnectType[], who: PersonKey = 'fullClient') => {
  const granted = types.map((recordType) => ({ recordType }));
  jest.mocked(healthConnect.requestPermissions).mockClear().mockResolvedValue(granted);
  jest.mocked(healthConnect.grantedPermissions).mockResolvedValue(granted);
  const seen: string[] = [];
  const slices = { healthData: { queue: [] }, healthConnect: { syncedRecords: {}, lastCleanupDate: '' } };
  const state = stateOf(who, slices as any);
  const middleware = createEpicMiddleware(servicesWith());
  const note = (kept: any = state, { type }: Action) => {
    seen.push(type);
    return kept;
  };
  const store = createStore(note, applyMiddleware(middleware));
  middleware.run(healthConnectRootEpic);
  store.dispatch(connectHC());
  await new Promise((resolve) => setTimeout(resolve, 50));
  return seen.slice(2);
};

test('what is granted is read, in the phone’s order, and the time is noted last', async () => {
  const seen = await connect(['BodyFat', 'Distance', 'Steps']);
  expect(seen.slice(0, 6)).toEqual([
    'HC_REQUEST_PERMISSIONS',
    'HC_START_DATA_SYNC',
    'HC_SYNC_BODY_FAT',
    'HC_SYNC_STEPS',
    'healthConnect/cleanupOldSyncedRecords',
    'HEALTH_DATA_LAST_SYNC_DATE',
  ]);
  expect(await getLocalHealthConnectPermission(CLARA)).toBe(true);
});

test.each([
  ['nothing', []],
  ['only what adds to something else', ['Distance', 'HeartRate', 'ActiveCaloriesBurned']],
] as [string, HealthConnectType[]][])(
  'a phone that grants %s is asked once and stays disconnected',
  async (_, types) => {
    expect(await connect(types)).toEqual([
      'HC_REQUEST_PERMISSIONS',
      'HC_DISCONNECT',
      resetHealthDataQueue.type,
      'HEALTH_DATA_LAST_SYNC_DATE',
    ]);
    expect(healthConnect.requestPermissions).toHaveBeenCalledTimes(1);
    expect(await getLocalHealthConnectPermission(CLARA)).toBe(false);
  },
);

test('what waits when the store is disconnected isn’t sent, and is read anew with the next connection', () => {
  const queue = [{ id: '1', externalID: 'weight' }, { id: '2' }];
  const state = stateOf('fullClient', { healthData: { queue } } as any);
  const seen: Action[] = [];
  const middleware = createEpicMiddleware(servicesWith());
  const note = (kept: any = state, action: Action) => {
    seen.push(action);
    return kept;
  };
  const store = createStore(note, applyMiddleware(middleware));
  middleware.run(healthConnectRootEpic);
  store.dispatch(disconnectHC());
  expect(seen.slice(2)).toEqual([deleteSyncedRecord({ id: 'weight' }), resetHealthDataQueue()]);
});

test('nothing is read of a trainer', async () => {
  expect(await connect(['Steps'], 'trainer')).toEqual(['HC_REQUEST_PERMISSIONS', startHCDataSync.type]);
});
