import AsyncStorage from '@react-native-async-storage/async-storage';
import { applyMiddleware, combineReducers, createStore } from 'redux';
import { appRehydrateFinished } from '@/core/appEvents/actions';
import {
  AppToBackground,
  appStateChanged,
  firstRun,
  fullRefreshApp,
  resumeApp,
  sessionCheckIn,
  sessionCheckOut,
  shortResumeApp,
} from '@/core/appState/actions';
import { appStateHelper } from '@/core/appState/appStateHelper';
import { appStateEpics } from '@/core/appState/epics';
import { appStateReducer } from '@/core/appState/reducer';
import { crashLogger } from '@/core/errors/crashLogger';
import { recoverFromError } from '@/core/recovery/actions';
import { createEpicMiddleware } from '@/core/store/epics';
import { QlUsage } from '@/core/usage/qlUsage';
import { appState } from '@/platform/appState/appState';
import { secrets } from '@/platform/secrets/secrets';
import { storage } from '@/platform/storage/storage';

jest.mock('@/core/errors/crashLogger');
jest.mock('@/platform/secrets/secrets', () => ({ secrets: { get: jest.fn(async () => null) } }));

const KEY = 'appState.backgroundTime';
const current = jest.spyOn(appState, 'current', 'get');

/**
 * Starts the app for a user, or without one if the id is 0. The returned function dispatches actions and returns the types of
 * those that follow.
 */
const run = (user = { id: 7 }) => {
  const services: any = {
    User: { id: () => user.id, isSignedIn: () => user.id > 0 },
    AppState: appStateHelper,
    DateHelper: { getTimeStamp: () => Date.now() },
    QlUsage,
    getFontScaleValue: () => 1.35,
  };
  const seen: { type: string }[] = [];
  const middleware = createEpicMiddleware(services);
  const store = createStore(
    combineReducers({
      appState: appStateReducer,
      seen: (state = null, action: any) => {
        seen.push(action);
        return state;
      },
    }),
    applyMiddleware(middleware),
  );
  middleware.run(appStateEpics);
  return async (...actions: { type: string }[]) => {
    seen.length = 0;
    for (const action of actions) store.dispatch(action);
    await jest.advanceTimersByTimeAsync(1000);
    return seen.filter((action) => !actions.includes(action)).map(({ type }) => type);
  };
};
/** For requests that are sent at the same time, whose order doesn't matter. */
const inAnyOrder = (types: string[]) => [...types].sort();
const stored = async () => JSON.parse((await storage.get(KEY)) ?? 'null');
const newSession = [
  'QL_USAGE_THROW_EVENT',
  'QL_USAGE_THROW_EVENT_QM_SERVER',
  'USER_SET_SESSIONCOUNT',
  'SAVE_SESSION_TIMESTAMP',
  'HEALTH_DATA_CHECK_WATCH_REQUIRED_SYNC',
];

beforeEach(async () => {
  jest.useFakeTimers({ now: new Date('2024-03-05T18:20:07') });
  jest.clearAllMocks();
  current.mockReturnValue('active');
  await AsyncStorage.clear();
});

// This test must be the first: after it, the module uses its own state instead of the stored one.
test('a damaged stored state triggers no refresh', async () => {
  await storage.set(KEY, '{"currentAppState":"backgr');
  expect(await run()(appStateChanged('active'))).toEqual([]);
  expect(crashLogger.log).toHaveBeenCalledWith("Couldn't parse json background time state");
  expect(await stored()).toMatchObject({ currentAppState: 'active' });
});

test('the app starts with a full refresh after the persisted state has been restored', async () => {
  const send = run();
  expect(await send(appRehydrateFinished())).toEqual([]);
  const [first, ...followed] = await send(firstRun());
  expect(first).toBe(fullRefreshApp.type);
  expect(inAnyOrder(followed)).toEqual(
    inAnyOrder([
      'APP_STATE_START_FULL_REFRESH',
      'GET_USER_SETTINGS',
      'GROUP_GET_SETTINGS',
      'GET_USER_PROFILE',
      'WS_CHECK',
      'REQUEST_PUSH_TOKEN',
      'DEVICE_PING',
      'GET_THREADS_UNREAD',
      'REFRESH_CALENDAR',
      'GET_THREAD_LIST_V4',
      'USER_GROUP_GET_LIST',
      'REFRESH_OVERVIEW_DATA',
      sessionCheckIn.type,
      ...newSession,
      'HC_START_DATA_SYNC',
      'HEALTH_DATA_START_HK_SYNC',
    ]),
  );
  expect(await stored()).toEqual({
    backgroundTime: expect.stringMatching(/^2024-03-05T18:20:0\d[+-]\d\d:\d\d$/),
    currentAppState: 'active',
  });
});

test('a sign-in during the start of the app triggers no second refresh', async () => {
  const user = { id: 0 };
  const send = run(user);
  const started = send(firstRun(), appRehydrateFinished());
  user.id = 7;
  expect(await started).toEqual([]);
});

test.each([
  [3601, fullRefreshApp],
  [3600, resumeApp],
  [61, resumeApp],
  [60, shortResumeApp],
])('after %s seconds in the background, only outdated data is reloaded', async (seconds, { type }) => {
  const send = run();
  await send(firstRun(), appRehydrateFinished());
  expect(await send(appStateChanged('inactive'))).toEqual([]);
  expect(await send(appStateChanged('background'))).toEqual([
    AppToBackground.type,
    'WS_DISCONNECT',
    sessionCheckOut.type,
    'SAVE_SESSION_TIMESTAMP',
  ]);
  const { backgroundTime } = await stored();
  jest.setSystemTime(Date.parse(backgroundTime) + seconds * 1000);
  const followed = await send(appStateChanged('active'));
  expect(followed[0]).toBe(type);
  expect(followed).toContain('WS_CHECK');
  // This action would shorten the thread list to its first page.
  expect(followed).not.toContain('GET_THREAD_LIST_V4');
  expect(followed).toContain(sessionCheckIn.type);
  expect(await stored()).toMatchObject({ currentAppState: 'active' });
});

test('an app that the phone starts in the background loads nothing until it comes to the front', async () => {
  current.mockReturnValue('background');
  const send = run();
  expect(await send(firstRun(), appRehydrateFinished())).toEqual([]);
  current.mockReturnValue('active');
  expect((await send(appStateChanged('active')))[0]).toBe(fullRefreshApp.type);
});

test('a start is ignored if the app goes to the background before the state is restored', async () => {
  const user = { id: 0 };
  const send = run(user);
  await send(firstRun());
  current.mockReturnValue('background');
  await send(appStateChanged('background'));
  user.id = 7;
  expect(await send(appRehydrateFinished())).toEqual([]);
  expect(await stored()).toMatchObject({ currentAppState: 'background' });
});

test('the socket is open after a quick return to the app, even if the storage is slow', async () => {
  const send = run();
  await send(firstRun(), appRehydrateFinished());
  const write = storage.set;
  const slow = jest.spyOn(storage, 'set').mockImplementationOnce(async (key, text) => {
    await new Promise((resolve) => setTimeout(resolve, 300));
    return write(key, text);
  });
  const followed = await send(appStateChanged('background'), appStateChanged('active'));
  expect(followed.filter((type) => type.startsWith('WS_'))).toEqual(['WS_DISCONNECT', 'WS_CHECK']);
  slow.mockRestore();
});

test('a short interruption triggers no refresh', async () => {
  const send = run();
  await send(firstRun(), appRehydrateFinished());
  expect(await send(appStateChanged('inactive'), appStateChanged('active'))).toEqual([]);
});

test('a browser tab that was hidden for days is refreshed, even if another tab was in use', async () => {
  const send = run();
  await send(firstRun(), appRehydrateFinished());
  await send(appStateChanged('background'));
  jest.setSystemTime(Date.now() + 14 * 24 * 3600 * 1000);
  for (const currentAppState of ['active', 'background']) {
    await storage.set(KEY, JSON.stringify({ currentAppState, backgroundTime: new Date().toISOString() }));
    expect((await send(appStateChanged('active')))[0]).toBe(fullRefreshApp.type);
    await send(appStateChanged('background'));
    jest.setSystemTime(Date.now() + 24 * 3600 * 1000);
  }
});

test('nothing happens while no user is signed in', async () => {
  const send = run({ id: 0 });
  expect(await send(firstRun(), appRehydrateFinished(), appStateChanged('background'))).toEqual([]);
  expect(await send(sessionCheckIn(), sessionCheckOut())).toEqual([]);
  expect(await stored()).toMatchObject({ currentAppState: 'active' });
});

test('a start after repeated crashes only recovers, or starts normally if the recovery data is damaged', async () => {
  jest.mocked(secrets.get).mockResolvedValueOnce('{"user":{}}');
  expect(await run()(firstRun(), appRehydrateFinished())).toEqual([recoverFromError.type]);
  expect(await stored()).toBeNull();

  jest.mocked(secrets.get).mockResolvedValueOnce('{"user":');
  expect(await run()(firstRun(), appRehydrateFinished())).toContain(fullRefreshApp.type);
  jest.mocked(secrets.get).mockRejectedValueOnce(new Error('disk'));
  expect(await run()(firstRun(), appRehydrateFinished())).toContain(fullRefreshApp.type);
  expect(crashLogger.recordError).toHaveBeenCalledTimes(2);
});

test('a new session begins after half an hour without use', async () => {
  const send = run();
  const start = Date.now();
  const sendAt = (second: number, action: { type: string }) => {
    jest.setSystemTime(start + second * 1000);
    return send(action);
  };
  expect(await sendAt(0, sessionCheckIn())).toEqual(newSession);
  await sendAt(100, sessionCheckOut());
  expect(await sendAt(1899, sessionCheckIn())).toEqual(['SAVE_SESSION_TIMESTAMP']);
  current.mockReturnValue('background');
  expect(await sendAt(3699, sessionCheckIn())).toEqual([]);
  current.mockReturnValue('inactive');
  expect(await sendAt(3699, sessionCheckIn())).toEqual(newSession);
});
