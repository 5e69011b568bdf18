/*
 * Plays whole runs of the app, from start to crash to next start, with the real reducers, recovery
 * epics, persistor and error handler. `load` builds one run, `start` also restores its state, and
 * `crash` reports a fatal error and starts the next run. Stores aren't shared between runs, so
 * whatever a later run knows has come through the storage or a module's own variables. Time is
 * faked, and the tests advance it to get just before or just after the moment when a recovered
 * user is signed in.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { applyMiddleware, combineReducers, createStore, type Reducer } from 'redux';
import { map } from 'rxjs';
import { persist as persistUser, userReducer } from '@/common/user/reducer/user';
import * as User from '@/common/user/selectors';
import type { SignIn } from '@/common/user/types';
import { workflowClear, workflowRoute, workflowState } from '@/common/workflow/actions';
import { persist as persistWorkflow, workflowReducer } from '@/common/workflow/reducer';
import { appRehydrateFinished, clearData } from '@/core/appEvents/actions';
import { persist as persistReadiness, readinessReducer } from '@/core/appEvents/reducer';
import { firstRun } from '@/core/appState/actions';
import { appStateHelper } from '@/core/appState/appStateHelper';
import { appStateEpics } from '@/core/appState/epics';
import { appStateReducer } from '@/core/appState/reducer';
import { crashLogger } from '@/core/errors/crashLogger';
import { createPersistedReducers } from '@/core/persistence/createPersistedReducers';
import { createPersistor } from '@/core/persistence/persistor';
import { appErrorHandler } from '@/core/recovery/appErrorHandler';
import { drawing, noteForm } from '@/core/recovery/drawing';
import { errorRecoveryEpic } from '@/core/recovery/epics';
import { restartPayload } from '@/core/recovery/restartPayload';
import { SharedGroupPrefs } from '@/core/sharedGroupPrefs/sharedGroupPrefs';
import { createEpicMiddleware, type Epic, ofType } from '@/core/store/epics';
import { createRootEpic } from '@/core/store/rootEpic';
import { qlUsageThrowEvent } from '@/core/usage/actions';
import { QlUsage } from '@/core/usage/qlUsage';
import { restoreHealthData } from '@/feature/progress/healthSync/actions';
import { healthDataReducer } from '@/feature/progress/healthSync/reducer/healthData';
import { loginSuccess, logoutClearUserData, logoutUser } from '@/feature/signIn/login/actions';
import { restart } from '@/platform/restart/restart';
import { storage } from '@/platform/storage/storage';

jest.mock('@/core/errors/crashLogger');
// Does nothing, because `crash` starts the next run itself.
jest.mock('@/platform/restart/restart', () => ({ restart: jest.fn(async () => undefined) }));
// Leaves the text as it is, so anything sealed would still be readable in a search through the
// storage.
jest.mock('@/platform/secrets/vault', () => ({
  vault: { prepare: () => undefined, seal: async (text: string) => text, open: async (text: string) => text },
}));

const COUNT = '@crashTrackingCount';
const signIn: SignIn = {
  userid: 7,
  token: { token_type: 'Bearer', access_token: 'a', refresh_token: 'r' },
  accounttype: 2,
  groupID: 10,
  groupname: 'Northside',
  groupurl: 'https://northside.example.com',
};
const step = (id: number) => ({
  id: String(id),
  data: {
    type: 'GENERAL' as const,
    params: {
      userID: 7,
      type: 'step' as const,
      source: 'appleHealthKit' as const,
      date: '2024-03-05',
      data: { steps: id },
    },
  },
});
/** More than 500 KB of data. */
const queue = Array.from({ length: 6000 }, (_, id) => step(id));

/**
 * Both ways of logging out lead to `clearData` here.
 */
const logout: Epic = (actions) =>
  actions.pipe(
    ofType(logoutUser, logoutClearUserData),
    map(() => clearData()),
  );

/** Starts the app's JavaScript with the storage of the previous run. */
const load = () => {
  // A real restart ends the timers of the old run. Here they would otherwise fire during the next
  // one.
  jest.clearAllTimers();
  // `healthData` has no entry and still survives the restarts below. Only `seen` is excluded, so
  // each run records its own actions.
  const persistence = {
    user: persistUser,
    readiness: persistReadiness,
    workflowState: persistWorkflow,
    seen: { notPersisted: true as const },
  };
  const seen: { type: string; payload?: any }[] = [];
  // Sees each action that reaches the store. It returns `null` because `combineReducers` doesn't
  // accept `undefined` as a state.
  const record: Reducer<null> = (_, action) => {
    seen.push(action);
    return null;
  };
  const reducers = {
    user: userReducer,
    healthData: healthDataReducer,
    appState: appStateReducer,
    readiness: readinessReducer,
    workflowState: workflowReducer,
    seen: record,
  };
  // The middleware needs the services before the store exists, and the persistor needs the store.
  // So `flush` looks up `persistor` only when it is called.
  const services: any = {
    User,
    AppState: appStateHelper,
    DateHelper: { getTimeStamp: () => Date.now() },
    QlUsage,
    getFontScaleValue: () => 1,
    persistor: { flush: () => persistor.flush() },
  };
  const middleware = createEpicMiddleware(services);
  const store = createStore(
    combineReducers(createPersistedReducers(reducers, persistence)),
    applyMiddleware(middleware),
  );
  const persistor = createPersistor(store, persistence);
  const handle = appErrorHandler(store as any, persistor, {
    throwEventAction: qlUsageThrowEvent,
    stopAction: () => ({ type: 'STOP' }),
  });
  // The epics run before `start` dispatches anything, so they miss none of its actions.
  middleware.run(createRootEpic([logout, appStateEpics, errorRecoveryEpic]));
  return { store, persistor, seen, handle };
};
type App = ReturnType<typeof load>;

const wait = (milliseconds: number) => jest.advanceTimersByTimeAsync(milliseconds);

const start = async () => {
  const app = load();
  // The stored state must be in place before the next action announces that it has been restored.
  await app.persistor.restore();
  app.store.dispatch(appRehydrateFinished());
  app.store.dispatch(firstRun());
  // The refresh starts after the first screen has appeared.
  await wait(20);
  return app;
};

/** Lets the app crash and restart. */
const crash = async ({ handle }: App) => {
  handle(new Error('undefined is not a function'), true);
  // Lets the handler's pending promises finish without moving the clock.
  await wait(0);
  expect(restart).toHaveBeenCalledTimes(1);
  // Each crash can then expect exactly one restart of its own.
  jest.mocked(restart).mockClear();
  return start();
};

beforeEach(async () => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  await AsyncStorage.clear();
});

test.each(['late', 'early'])(
  'after the fourth crash in a row, %s in its run, the same user is signed in with an empty storage',
  async (when) => {
    let app = await start();
    app.store.dispatch(loginSuccess(signIn));
    app.store.dispatch(restoreHealthData({ queue }));
    await app.persistor.flush();

    // The first three crashes only raise the count. The user and the queue come back from the
    // normal storage.
    for (const count of ['1', '2', '3']) {
      app = await crash(app);
      expect(await storage.get(COUNT)).toBe(count);
      expect(app.store.getState()).toMatchObject({ user: signIn, healthData: { queue } });
    }

    // In the early case, a bare `load()` crashes before it has restored anything. Its store knows
    // no user, so the data to carry over can't come from there.
    app = await crash(when === 'early' ? load() : app);
    expect(await storage.get(COUNT)).toBe('0');
    expect(app.store.getState().user.userid).toBeUndefined();

    // The same error may occur again before the user is signed in, and several times.
    for (let times = 0; times < 5; times++) {
      // One millisecond short of the wait that signs the user in below. Five such crashes exceed
      // the four that emptied the storage, and the data must outlast them too.
      await wait(999);
      app = await crash(app);
    }
    // The user is signed in while nothing can be stored. The payload is then still the only copy,
    // and the next crash must not lose it.
    const set = jest.spyOn(storage, 'set').mockRejectedValue(new Error('disk full'));
    await wait(1000);
    set.mockRestore();
    app = await crash(app);
    await wait(1000);
    expect(app.store.getState()).toMatchObject({ user: signIn, healthData: { queue } });
    // The payload may go once its data is stored normally. The start that follows proves this,
    // since it has nothing else to restore from.
    expect(await restartPayload.read()).toBeNull();
    app = await start();
    expect(app.store.getState()).toMatchObject({ user: signIn, healthData: { queue } });
  },
);

test("a form that can't be rendered isn't reopened, and loses its entries after the second failure", async () => {
  let app = await start();
  const entries = { state: { name: 'Max' } };
  app.store.dispatch(workflowState('pet_7', entries.state));
  app.store.dispatch(workflowState('note_7', entries.state));
  // Crashes with the form open and returns the keys of the entries and of the routes that are
  // left. `screen` names the form whose rendering has failed. Without it, the error has happened
  // outside rendering.
  const failIn = async (screen?: string) => {
    app.store.dispatch(workflowRoute('note_route_7', { key: 'form', routes: [] } as any));
    await app.persistor.flush();
    // Links the entries to the screens that show them, so that a failure of "Pet" affects `pet_7`
    // but not `note_7`.
    noteForm('note_7', 'Note');
    noteForm('pet_7', 'Pet');
    Object.assign(drawing, { hasFailed: screen !== undefined, screen });
    // Reset the count, since too many crashes would delete all entries.
    await storage.set(COUNT, '0');
    app = await crash(app);
    // `drawing` belongs to a module, so it isn't reset by `load` as it would be by a real restart.
    drawing.hasFailed = false;
    const { byKey, route } = app.store.getState().workflowState;
    return [Object.keys(byKey), route.allKeys];
  };
  // An error after a press must not close the form, nor count as a failure of its entries.
  expect(await failIn()).toEqual([['pet_7', 'note_7'], ['note_route_7']]);
  // After the first failure, only the route is gone. The entries get a second chance.
  expect(await failIn('Pet')).toEqual([['pet_7', 'note_7'], []]);
  // New entries in a form don't inherit the failure of the discarded ones.
  app.store.dispatch(workflowClear('pet_7'));
  // Entries that are added anew come last, hence the changed order of the keys below.
  app.store.dispatch(workflowState('pet_7', entries.state));
  expect(await failIn('Pet')).toEqual([['note_7', 'pet_7'], []]);
  expect(await failIn('Pet')).toEqual([['note_7'], []]);
});

// A payload that can't sign the user in must still be removed, or each start would try it again.
test.each([
  ['lacks the business’s address', { user: { ...signIn, groupurl: undefined }, healthData: { queue } }],
  ['contains no user', {}],
])('a payload that %s signs the user out', async (_, payload) => {
  await restartPayload.save(payload);
  const { seen } = await start();
  // A complete payload would have led to `loginSuccess` by now, so its absence below means
  // something.
  await wait(1000);
  expect(seen).toContainEqual(logoutUser());
  expect(seen.filter(loginSuccess.match)).toEqual([]);
  expect(await restartPayload.read()).toBeNull();
});

test.each([
  ['the user has signed out', logoutUser()],
  ['another user has signed in', loginSuccess({ ...signIn, userid: 8 })],
])("a recovery that couldn't be persisted isn't repeated after %s", async (_, action) => {
  await restartPayload.save({ user: signIn, healthData: {} });
  // The user is signed in, but since that can't be stored, the payload has to stay.
  const set = jest.spyOn(storage, 'set').mockRejectedValue(new Error('disk full'));
  const { store } = await start();
  await wait(1000);
  expect(store.getState().user.userid).toBe(7);
  expect(await restartPayload.read()).not.toBeNull();
  set.mockRestore();
  // If the payload outlived this action, the next start would bring back user 7.
  store.dispatch(action);
  await wait(0);
  expect(await restartPayload.read()).toBeNull();
});

test('a non-fatal error is only recorded', async () => {
  const { handle, seen } = await start();
  seen.length = 0;
  const error = new Error('late answer');
  handle(error, false);
  await wait(0);
  expect(crashLogger.recordError).toHaveBeenCalledWith(error);
  expect(seen).toEqual([]);
  // The storage is empty before each test, so `null` means that the count was never written.
  expect(await storage.get(COUNT)).toBeNull();
  expect(restart).not.toHaveBeenCalled();
});

test('several errors of one crash count once, and only the first is reported', async () => {
  const { handle, seen } = await start();
  seen.length = 0;
  // The name of the error becomes the message of the report. Of the three lines of text, the first
  // two become the trace, each with its line break, and "in Root" is left out.
  handle(new TypeError('not a function\nin Calendar\nin Root'), true);
  // Comes before the first error has been dealt with, and isn't even an `Error`.
  handle('again', true);
  await wait(0);
  expect(seen).toEqual([
    qlUsageThrowEvent('Fatal script error', {
      errorMessage: 'TypeError',
      stackTrace: ['not a function\n', 'in Calendar\n'],
    }),
  ]);
  expect(await storage.get(COUNT)).toBe('1');
  expect(restart).toHaveBeenCalledTimes(1);
});

test('if the storage fails during a crash, all data is deleted and the app stops', async () => {
  const { store, persistor, handle, seen } = await start();
  store.dispatch(loginSuccess(signIn));
  await persistor.flush();
  // Puts the name of the business in a second place, which must be emptied as well.
  await SharedGroupPrefs.setAppData({ ...store.getState(), userProfile: {} } as any);
  // Only the first write fails; later ones work again.
  jest.spyOn(storage, 'set').mockRejectedValueOnce(new Error('disk full'));
  handle(new Error('crash'), true);
  await wait(0);
  expect(restart).not.toHaveBeenCalled();
  expect(seen.pop()).toEqual({ type: 'STOP' });
  // Searches the values of all keys, so a copy left under any of them would be noticed.
  expect(JSON.stringify(await AsyncStorage.multiGet(await storage.keys()))).not.toContain('Northside');
});
