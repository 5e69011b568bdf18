/*
 * Runs the persistor and the wrapped reducers together through starts of a small app, and checks
 * what reaches storage and what comes back. A test fills or spoils storage, calls `start` or
 * `restart`, dispatches actions and lets time pass or flushes. Then it looks at the stored entries
 * or at the state after another `restart`. AsyncStorage and `secrets` outlive a start, while the
 * store and the persistor are made anew. The rules in `persistence` are shared and read at a
 * start, so a test that changes them does so before starting and puts them back at its end.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { combineReducers, createStore } from 'redux';
import { clearData } from '@/core/appEvents/actions';
import { crashLogger } from '@/core/errors/crashLogger';
import { createPersistedReducers } from '@/core/persistence/createPersistedReducers';
import { createPersistor } from '@/core/persistence/persistor';
import type { SlicePersistence } from '@/core/persistence/types';
import { createAction } from '@/core/store/action';
import { createReducer } from '@/core/store/reducer';
import { appState } from '@/platform/appState/appState';
import { secrets } from '@/platform/secrets/secrets';
import { storage } from '@/platform/storage/storage';

// Turns the logger's functions into mocks, so that tests can count the calls of `recordError`.
jest.mock('@/core/errors/crashLogger');
// Keeps secrets in memory. `kept` is created inside the factory because Jest moves `jest.mock`
// above the imports, where a variable of this module wouldn't be ready yet. It lives as long as
// the module, so secrets outlast a `restart` as they do on a device.
jest.mock('@/platform/secrets/secrets', () => {
  const kept = new Map<string, string>();
  return {
    secrets: {
      // A Map gives `undefined` for an unknown name. The tests for a removed secret expect `null`.
      get: async (name: string) => kept.get(name) ?? null,
      set: async (name: string, text: string) => void kept.set(name, text),
      remove: async (name: string) => void kept.delete(name),
    },
  };
});

/**
 * Its payload is merged into the user, so it also serves to renew a token or to set `seen` for
 * somebody who is already signed in.
 */
const signIn = createAction<object>('SIGN_IN');
const enqueue = createAction<string>('ENQUEUE');
const setFilter = createAction<object>('SET_FILTER');

/**
 * `enqueue` changes `queue`, `connection` and `update` at once, so one action shows three
 * different rules at work. `setFilter` merges its payload, so setting `tags` leaves `sides` as it
 * was.
 */
const reducers = {
  user: createReducer<Record<string, unknown>>({ clients: [] }, (builder) =>
    builder.addCase(signIn, (state, { payload }) => ({ ...state, ...payload })),
  ),
  queue: createReducer({ items: [] as string[], inProgress: false }, (builder) =>
    builder.addCase(enqueue, (state, { payload }) => ({ items: [...state.items, payload], inProgress: true })),
  ),
  meals: createReducer({ filter: { tags: [] as string[], sides: ['any'] }, seen: 0 }, (builder) =>
    builder.addCase(setFilter, (state, { payload }) => ({ ...state, filter: { ...state.filter, ...payload } })),
  ),
  connection: createReducer({ online: false }, (builder) => builder.addCase(enqueue, () => ({ online: true }))),
  update: createReducer({ asked: false }, (builder) => builder.addCase(enqueue, () => ({ asked: true }))),
};
/**
 * `meals` has no rule here. Tests that need one add it and delete it again. `connection` and
 * `update` are both not persisted, but `update` is reset at sign-out and `connection` isn't.
 */
const persistence: Record<string, SlicePersistence> = {
  user: { whitelist: ['userid', 'token', 'clients'], secrets: { branches: ['token'], owner: 'userid' } },
  queue: { blacklist: ['inProgress'] },
  connection: { notPersisted: true, survivesSignOut: true },
  update: { notPersisted: true },
};

/** A start of the app's scripts. What was in memory before is gone, as after a kill. */
const start = () => {
  // The wrapped reducers hold their early actions and their restored mark in closures. They must
  // be created again for each start, or the slices would count as restored already.
  const store = createStore(combineReducers(createPersistedReducers(reducers, persistence)));
  // Tells whose data is on the screen: `seen` if it is set, otherwise the user's own id. With
  // `userid` 7 and `seen` 9, a trainer looks at a client's account. `seen` isn't in the whitelist,
  // so the next start is in the own account again.
  return { store, persistor: createPersistor(store, persistence, ({ user }) => user.seen ?? user.userid) };
};
/**
 * Waits for `restore` alone. Slices with `copy: 'late'` are still at their initial value
 * afterwards and need `restoreRest`.
 */
const restart = async () => {
  const app = start();
  await app.persistor.restore();
  return app;
};

const token = { access_token: 'a1', refresh_token: 'r1' };
/**
 * Builds the text of a stored slice: each branch is turned into JSON by itself, and then the
 * record of them once more. `entry({ seen: 4 })` holds `seen` as the string "4", which is why
 * tests parse twice to get at a value. A lower `version` stands for a slice that an older app has
 * stored.
 */
const entry = (slice: object, version = 13) => {
  const branches = Object.entries({ ...slice, _persist: { version, rehydrated: true } });
  return JSON.stringify(Object.fromEntries(branches.map(([name, value]) => [name, JSON.stringify(value)])));
};
/**
 * Reads through AsyncStorage and not through `storage.get`, so it also works while a test makes
 * `storage.get` slow or lets it fail.
 */
const entries = async () => Object.fromEntries(await AsyncStorage.multiGet(await storage.keys()));

beforeEach(async () => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  await AsyncStorage.clear();
  // Clearing AsyncStorage doesn't reach the map behind `secrets`, so a token would be carried into
  // the next test.
  await secrets.remove('persist:user');
});
afterEach(() => {
  // Puts `storage` and `secrets` back even if a test fails halfway. Changes to `persistence`
  // aren't covered by this.
  jest.restoreAllMocks();
});

test('what installed apps have stored comes back, laid over the initial values, without its progress marks', async () => {
  // Written out by hand instead of built with `entry`, so that the format on the device is pinned
  // down independently of the helper.
  await storage.set(
    'persist:meals',
    '{"filter":"{\\"tags\\":[\\"vegan\\"]}","_persist":"{\\"version\\":13,\\"rehydrated\\":true}"}',
  );
  // `inProgress` is blacklisted, but it can still be present in an entry. It must come back as
  // false, or the queue would seem busy with work that ended with the app.
  await storage.set('persist:queue', entry({ items: ['photo'], inProgress: true }));
  const { store } = await restart();
  // `sides` and `seen` aren't in the stored text, so `fillIn` takes them from the initial value,
  // at both levels of the record.
  expect(store.getState()).toEqual({
    user: { clients: [] },
    queue: { items: ['photo'], inProgress: false },
    meals: { filter: { tags: ['vegan'], sides: ['any'] }, seen: 0 },
    connection: { online: false },
    update: { asked: false },
  });
});

test('what was stored as `null` is as good as not stored where the app counts on a record', async () => {
  // `tags` starts as an array, and `typeof` an array is 'object', so `fillIn` keeps the initial
  // `[]` in place of the stored `null`. `seen` is taken over as 4.
  await storage.set('persist:meals', entry({ filter: { tags: null }, seen: 4 }));
  await storage.set('persist:queue', entry({ items: null }));
  // An older version has kept records as the server sent them.
  await storage.set('persist:user', entry({ userid: 7, clients: [{ id: 1, themes: null }, null] }, 12));
  // `fillIn` returns a stored array as it is and doesn't look at its items. The `null` among the
  // clients must therefore be gone before the slice reaches the reducer.
  expect((await restart()).store.getState()).toMatchObject({
    meals: { filter: { tags: [], sides: ['any'] }, seen: 4 },
    queue: { items: [] },
    user: { userid: 7, clients: [{ id: 1 }] },
  });
});

test('storage that takes six seconds loses nothing, and neither does what happens in the meantime', async () => {
  await storage.set('persist:queue', entry({ items: ['photo'] }));
  await storage.set('persist:meals', entry({ seen: 4 }));
  // Taken before the spy replaces it, because the slow version still has to read the real entry.
  const read = storage.get;
  jest.spyOn(storage, 'get').mockImplementation(async (name) => {
    await new Promise((resolve) => setTimeout(resolve, 6000));
    return read(name);
  });
  // Not `restart`, which would wait for the restore. Here an action has to come in while storage
  // is still being read.
  const { store, persistor } = start();
  const restored = persistor.restore();
  store.dispatch(enqueue('video'));
  // The queue in memory is just `['video']` at this point. If this flush wrote it, the stored
  // photo would be lost.
  await persistor.flush();
  // 5900 ms is just short of the 6000 that a read takes, so nothing may have changed on the device
  // yet.
  await jest.advanceTimersByTimeAsync(5900);
  expect(await entries()).toEqual({
    'persist:queue': entry({ items: ['photo'] }),
    'persist:meals': entry({ seen: 4 }),
  });

  // Now 6100 ms have passed. That is enough for one read, so the slices must be read side by side:
  // with one after the other, `restored` would wait for a timer that nobody advances.
  await jest.advanceTimersByTimeAsync(200);
  await restored;
  // The early `enqueue` was applied a second time, to the restored `['photo']`, which gives both
  // items in the order in which they were added.
  expect(store.getState()).toMatchObject({ queue: { items: ['photo', 'video'] }, meals: { seen: 4 } });
  await jest.advanceTimersByTimeAsync(1000);
  expect(JSON.parse((await entries())['persist:queue'] ?? '').items).toBe('["photo","video"]');
});

test.each([
  ['is not JSON', async () => storage.set('persist:meals', '{"filter":')],
  [
    'storage refuses to give out',
    async () => {
      const read = storage.get;
      jest.spyOn(storage, 'get').mockImplementation(async (name) => {
        if (name === 'persist:meals') throw new Error('disk');
        return read(name);
      });
    },
  ],
])('a slice that %s begins anew and costs no other its data', async (_, spoil) => {
  await storage.set('persist:meals', entry({ seen: 4 }));
  await storage.set('persist:queue', entry({ items: ['photo'] }));
  // A legacy entry that must survive as well, as long as one slice couldn't be read.
  await storage.set('persist:root', '{}');
  await spoil();
  const before = await entries();
  const { store } = await restart();
  expect(store.getState()).toMatchObject({ queue: { items: ['photo'] }, meals: { seen: 0 } });
  // The damaged slice is reported once, and the readable ones aren't reported at all.
  expect(crashLogger.recordError).toHaveBeenCalledTimes(1);

  // It might be readable next time, so it isn't written over without need.
  await jest.advanceTimersByTimeAsync(1000);
  expect(await entries()).toEqual(before);
  store.dispatch(setFilter({ tags: ['vegan'] }));
  await jest.advanceTimersByTimeAsync(1000);
  // A real change does replace the entry. `seen` is now the initial 0 and no longer the 4 that
  // couldn't be read.
  expect(JSON.parse((await entries())['persist:meals'] ?? '').seen).toBe('0');
});

test('an odd record costs its branch, and neither the sign-in nor what can be fetched again', async () => {
  type Tagged = { tags: { name: string }[] };
  // `onPersist` takes `name` from each tag, so it throws for a tag that is `undefined`. That is
  // how a single branch is made impossible to store.
  persistence.meals = {
    transforms: [{ branches: ['filter'], onPersist: ({ tags }: Tagged) => ({ tags: tags.map(({ name }) => name) }) }],
  };
  persistence.queue = { copy: 'early' };
  const { store, persistor } = await restart();
  store.dispatch(signIn({ userid: 7, token }));
  store.dispatch(enqueue('photo'));
  store.dispatch(setFilter({ tags: [{ name: 'vegan' }] }));
  await persistor.flush();
  store.dispatch(setFilter({ tags: [undefined] }));
  // Succeeds although the branch can't be converted. Trying again would fail in the same way, so
  // it doesn't count as a failed write.
  expect(await persistor.flush()).toBe(true);
  const whole = { user: { userid: 7 }, queue: { items: ['photo'] }, meals: { filter: { tags: ['vegan'] } } };
  // The filter is the one of the last conversion that worked, `['vegan']`. The odd change after it
  // is dropped.
  expect((await restart()).store.getState()).toMatchObject(whole);
  persistence.queue = { blacklist: ['inProgress'] };
  delete persistence.meals;

  // What lies there is odd, and something happens to it before it is back.
  await storage.set('persist:queue', entry({ items: 3 }));
  const next = start();
  // Dispatched before the restore, so it is applied again to the stored slice. There
  // `[...state.items, payload]` tries to spread the number 3 and throws. The wrapped reducer then
  // returns the state it had, which already contains the video.
  next.store.dispatch(enqueue('video'));
  await next.persistor.restore();
  expect(next.store.getState()).toMatchObject({ user: { userid: 7 }, queue: { items: ['video'] } });
});

test('a user who cannot be read must sign in again, and what waits for the server is still known as theirs', async () => {
  const { store, persistor } = await restart();
  store.dispatch(signIn({ userid: 7, token }));
  store.dispatch(enqueue('photo'));
  await persistor.flush();
  // Cut off in the middle, so this entry can't supply the `userid` any more.
  await storage.set('persist:user', '{"userid":');
  const { user, queue } = (await restart()).store.getState();
  // `toEqual` also proves that no token came back: the user is known again but not signed in.
  expect(user).toEqual({ userid: 7, clients: [] });
  expect(queue.items).toEqual(['photo']);
});

test('who takes the place of another user keeps what is the same for both', async () => {
  const { store, persistor } = await restart();
  store.dispatch(signIn({ userid: 7, token }));
  store.dispatch(setFilter({ tags: ['vegan'] }));
  await persistor.flush();
  // There is no flush between the two users. For the persistor the filter looks the same at both
  // flushes, and just its owner has changed. If that went unnoticed, the next start would take the
  // filter for that of user 7 and drop it.
  store.dispatch(clearData());
  store.dispatch(signIn({ userid: 8, token }));
  store.dispatch(setFilter({ tags: ['vegan'] }));
  await persistor.flush();
  expect((await restart()).store.getState()).toMatchObject({
    user: { userid: 8 },
    meals: { filter: { tags: ['vegan'] } },
  });
});

test('a change is stored within a second, alone, and at once when the app goes to the background', async () => {
  const { store, persistor } = await restart();
  // Lets pass what may still be written after the start, so that the spy sees just the writes of
  // this test.
  await jest.advanceTimersByTimeAsync(1000);
  const set = jest.spyOn(storage, 'set');

  store.dispatch(enqueue('photo'));
  store.dispatch(enqueue('video'));
  await jest.advanceTimersByTimeAsync(1000);
  // Two changes within the second lead to one write, and `meals` and `user` aren't touched. The
  // doubled `JSON.stringify` yields the list with escaped quotes, as it appears inside an entry.
  expect(set.mock.calls).toEqual([
    ['persist:queue', expect.stringContaining(JSON.stringify(JSON.stringify(['photo', 'video'])))],
  ]);

  store.dispatch(enqueue('note'));
  await persistor.flush();
  expect((await restart()).store.getState().queue).toEqual({ items: ['photo', 'video', 'note'], inProgress: false });
});

test('a slow write is not overtaken by the next one, and a failed one is told of and made up for', async () => {
  const { store, persistor } = await restart();
  const write = storage.set;
  const set = jest.spyOn(storage, 'set');
  // Just the first write is slow. If the second one didn't wait for it, the older text would land
  // last and the video would be missing.
  set.mockImplementationOnce(async (name, text) => {
    await new Promise((resolve) => setTimeout(resolve, 3000));
    return write(name, text);
  });
  store.dispatch(enqueue('photo'));
  await jest.advanceTimersByTimeAsync(1000);
  store.dispatch(enqueue('video'));
  // Covers the 3000 ms of the slow write and the one that waits behind it.
  await jest.advanceTimersByTimeAsync(5000);
  expect((await restart()).store.getState().queue.items).toEqual(['photo', 'video']);

  // Four failures in a row are enough for a flush to give up and return false.
  for (let attempt = 0; attempt < 4; attempt += 1) set.mockRejectedValueOnce(new Error('locked'));
  store.dispatch(enqueue('note'));
  expect(await persistor.flush()).toBe(false);
  // Changes no slice. The note must be written because it is still owed, not because the state is
  // different.
  store.dispatch({ type: 'ANYTHING' });
  await jest.advanceTimersByTimeAsync(1000);
  expect(await persistor.flush()).toBe(true);
  expect((await restart()).store.getState().queue.items).toEqual(['photo', 'video', 'note']);
});

test('a write that fails once costs nothing else', async () => {
  persistence.meals = { copy: 'early' };
  const { store, persistor } = await restart();
  store.dispatch(setFilter({ tags: ['vegan'] }));
  await persistor.flush();
  // One failure isn't taken for a full device. The flush tries again and succeeds, and the copy of
  // `meals` isn't given up for it.
  jest.spyOn(storage, 'set').mockRejectedValueOnce(new Error('locked'));
  store.dispatch(enqueue('photo'));
  expect(await persistor.flush()).toBe(true);
  expect((await restart()).store.getState()).toMatchObject({
    queue: { items: ['photo'] },
    meals: { filter: { tags: ['vegan'] } },
  });
  // The rules are shared by all tests here, so a rule left behind would change how `meals` is
  // stored in the next ones.
  delete persistence.meals;
});

test('what has made room is stored again once it was fetched, although it is the same', async () => {
  persistence.meals = { copy: 'early' };
  const { store, persistor } = await restart();
  store.dispatch(setFilter({ tags: ['vegan'] }));
  await persistor.flush();
  await persistor.makeRoom();
  expect(await entries()).not.toHaveProperty('persist:meals');
  // The reducer builds a new object with the same content. If the persistor still compared it with
  // the text that it wrote before `makeRoom`, it would skip the write and the copy would stay
  // away.
  store.dispatch(setFilter({ tags: ['vegan'] }));
  await persistor.flush();
  expect((await restart()).store.getState().meals.filter.tags).toEqual(['vegan']);
  delete persistence.meals;
});

test('on a full device what can be fetched again makes room for what cannot, what the first screen shows last', async () => {
  persistence.meals = { copy: 'early' };
  persistence.update = { copy: 'late' };
  const { store, persistor } = await restart();
  // A late slice isn't written before it has been restored, and this test needs the copy of
  // `update` on the device.
  await persistor.restoreRest();
  const write = storage.set;
  // A device with room for 2000 characters of values. The new text takes the place of the old one
  // under the same name before the sum is taken, so an overwritten entry isn't counted twice.
  jest.spyOn(storage, 'set').mockImplementation(async (name, text) => {
    const others = Object.entries({ ...(await entries()), [name]: text });
    if (others.reduce((sum, [, one]) => sum + (one?.length ?? 0), 0) > 2000) throw new Error('full');
    return write(name, text);
  });
  store.dispatch(setFilter({ tags: ['m'.repeat(1000)] }));
  expect(await persistor.flush()).toBe(true);
  // Also sets `asked`, which puts a copy of `update` on the device next to the queue.
  store.dispatch(enqueue('photo'));
  await persistor.flush();
  const { length } = Object.values(await entries()).join('');
  // The item adds its letters and 5 characters for the comma and the escaped quotes. This brings
  // the total to about 2020, 20 too many, so giving up the small late copy is enough.
  store.dispatch(enqueue('p'.repeat(2015 - length)));
  expect(await persistor.flush()).toBe(true);
  // `update` had to go first. The early copy, which the first screen shows, is still there.
  expect(Object.keys(await entries()).sort()).toEqual(['persist:meals', 'persist:queue']);
  // A thousand letters more don't fit beside the early copy, which holds a thousand itself, so
  // that one has to go too.
  store.dispatch(enqueue('p'.repeat(1000)));
  expect(await persistor.flush()).toBe(true);
  expect((await restart()).store.getState()).toMatchObject({
    queue: { items: ['photo', expect.anything(), 'p'.repeat(1000)] },
    meals: { filter: { tags: [] } },
  });
  delete persistence.meals;
  persistence.update = { notPersisted: true };
});

test('a copy that doesn’t fit is tried again only after it has changed, and reported once', async () => {
  persistence.meals = { copy: 'early' };
  const { store, persistor } = await restart();
  const write = storage.set;
  const set = jest.spyOn(storage, 'set').mockImplementation(async (name, text) => {
    if (name === 'persist:meals') throw new Error('full');
    return write(name, text);
  });
  // Counts attempts and not successes, as the spy records a call before it throws.
  const tries = () => set.mock.calls.filter(([name]) => name === 'persist:meals').length;
  store.dispatch(setFilter({ tags: ['vegan'] }));
  // Each flush has a new item to store, but the filter stays the same. It returns true although
  // the copy is missing, because a copy can be fetched again.
  for (const item of ['photo', 'video', 'note']) {
    store.dispatch(enqueue(item));
    expect(await persistor.flush()).toBe(true);
  }
  expect(tries()).toBe(1);
  store.dispatch(setFilter({ tags: ['salmon'] }));
  await persistor.flush();
  expect(tries()).toBe(2);
  // Two attempts failed, but there is one report, so a full device doesn't fill the log.
  expect(crashLogger.recordError).toHaveBeenCalledTimes(1);
  delete persistence.meals;
});

test('a broken key store costs no more than one set of copies, and results still get their room', async () => {
  persistence.meals = { copy: 'early' };
  const { store, persistor } = await restart();
  const seal = jest.spyOn(secrets, 'set').mockRejectedValue(new Error('no key'));
  // Tells whether the copy of `meals` is on the device after a visit.
  const visit = async (food: string) => {
    store.dispatch(setFilter({ tags: [food] }));
    await persistor.flush();
    return 'persist:meals' in (await entries());
  };
  store.dispatch(signIn({ userid: 7, token }));
  await visit('vegan');
  // The first visit may cost the copies, so its result isn't checked. After that the token still
  // can't be stored, and if room were made at each failure, these copies would vanish too.
  expect([await visit('salmon'), await visit('tofu')]).toEqual([true, true]);

  // Refuses the queue for as long as the copy of `meals` is there, so it can be stored just by
  // giving up that copy.
  jest.spyOn(storage, 'set').mockImplementation(async (name, text) => {
    if (name === 'persist:queue' && 'persist:meals' in (await entries())) throw new Error('full');
    return AsyncStorage.setItem(name, text);
  });
  store.dispatch(enqueue('photo'));
  // The result isn't checked, as the token is still unsaved at this point.
  await persistor.flush();
  expect(await entries()).toHaveProperty('persist:queue');
  seal.mockRestore();
  // With the key store working again, the flush makes up for the token and can report that nothing
  // is left to store.
  expect(await persistor.flush()).toBe(true);
  delete persistence.meals;
});

test('the token is kept apart from plain storage, and what is there is not written again', async () => {
  const { store } = await restart();
  // `passing` has the same text as the access token but isn't in the whitelist. The search for
  // 'a1' below would find it too if it slipped into plain storage.
  store.dispatch(signIn({ userid: 7, token, passing: 'a1' }));
  store.dispatch(setFilter({ tags: ['vegan'] }));
  await jest.advanceTimersByTimeAsync(1000);
  expect(JSON.stringify(await entries())).not.toContain('a1');

  const set = jest.spyOn(storage, 'set');
  const next = await restart();
  expect(next.store.getState().user).toEqual({ userid: 7, token, clients: [] });
  // Changes the user slice, but none of the branches that are stored. The filter below is a new
  // object with the old content. Neither is a reason to write.
  next.store.dispatch(signIn({ passing: 'a2' }));
  next.store.dispatch(setFilter({ tags: ['vegan'] }));
  await jest.advanceTimersByTimeAsync(1000);
  expect(set).not.toHaveBeenCalled();
});

describe('wherever the app is killed', () => {
  // A promise that stays pending, for a write that the kill has cut off: it neither fails nor
  // reaches the device.
  const never = () => new Promise<void>(() => undefined);
  /** Signed in as user 7, with a filter set. From then on nothing that `write` holds back reaches the device. */
  const signedIn = async () => {
    const app = await restart();
    app.store.dispatch(signIn({ userid: 7, token }));
    app.store.dispatch(setFilter({ tags: ['vegan'] }));
    await app.persistor.flush();
    return app;
  };

  test('a token that is being renewed leaves the old one or the new one', async () => {
    const { store, persistor } = await signedIn();
    const renewed = { ...token, access_token: 'a2' };
    store.dispatch(signIn({ token: renewed }));
    const set = jest.spyOn(secrets, 'set').mockImplementationOnce(never);
    // Not awaited here or in the tests below, because a flush behind a write that doesn't end
    // wouldn't end either.
    persistor.flush();
    await jest.advanceTimersByTimeAsync(1000);
    expect((await restart()).store.getState().user.token).toEqual(token);

    set.mockRestore();
    // The app before is stuck in its write, so the renewal is done again by a new start.
    const next = await restart();
    next.store.dispatch(signIn({ token: renewed }));
    await next.persistor.flush();
    expect((await restart()).store.getState().user.token).toEqual(renewed);
  });

  test("nobody's token comes back with another one's data", async () => {
    const { store, persistor } = await signedIn();
    const set = jest.spyOn(storage, 'set').mockImplementation(never);
    // Plain storage is held back, but the key store isn't. The user entry still says 7 while the
    // secret can already be that of user 8.
    store.dispatch(signIn({ userid: 8, token: { ...token, access_token: 'b1' } }));
    persistor.flush();
    await jest.advanceTimersByTimeAsync(1000);
    set.mockRestore();
    // No token at all: the secret no longer belongs to the user whom the plain entry names, so it
    // is left out.
    expect((await restart()).store.getState().user).toEqual({ userid: 7, clients: [] });
  });

  test.each([
    { written: 'persist:user', userid: 8 },
    { written: 'persist:meals', userid: 7 },
  ])('a change of users of which only $written is stored mixes up nothing of theirs', async ({ written, userid }) => {
    const { store, persistor } = await signedIn();
    const write = storage.set;
    const set = jest
      .spyOn(storage, 'set')
      .mockImplementation((name, text) => (name === written ? write(name, text) : never()));
    for (const action of [clearData(), signIn({ userid: 8 }), setFilter({ tags: ['salmon'] })]) store.dispatch(action);
    persistor.flush();
    await jest.advanceTimersByTimeAsync(1000);
    set.mockRestore();
    // If `user` was written, the stored filter is still the one of user 7. If `meals` was written,
    // it is already the one of user 8. In both cases the owner doesn't match the user, and the
    // filter starts empty.
    expect((await restart()).store.getState()).toMatchObject({ user: { userid }, meals: { filter: { tags: [] } } });
  });

  test('what changes in the background is there, although no timer goes off', async () => {
    const { store } = await signedIn();
    jest.spyOn(appState, 'current', 'get').mockReturnValue('background');
    // Accepts the timer but doesn't call back, so a write that waits for its delay wouldn't
    // happen.
    jest.spyOn(globalThis, 'setTimeout').mockReturnValue(0 as any);
    store.dispatch(signIn({ token: { ...token, access_token: 'a2' } }));
    store.dispatch(enqueue('photo'));
    // The real `setImmediate`, as the global one is replaced by the fake timers. It lets the
    // pending promises run without a flush and without moving the clock.
    await new Promise(jest.requireActual('node:timers').setImmediate);
    expect((await restart()).store.getState()).toMatchObject({
      user: { token: { access_token: 'a2' } },
      queue: { items: ['photo'] },
    });
  });
});

test('another tab finds out that the token was renewed, and takes it for no news of its own', async () => {
  // Both start before the sign-in and share the same storage, so the second one knows nothing of
  // the token yet.
  const [one, other] = [await restart(), await restart()];
  one.store.dispatch(signIn({ userid: 7, token }));
  await one.persistor.flush();
  // What this tab has written itself is no change to it. The other tab gets the token with its
  // owner once, and then nothing until there is a new one.
  expect(await one.persistor.readChangedSecrets('user')).toBeUndefined();
  expect(await other.persistor.readChangedSecrets('user')).toEqual({ userid: 7, token });
  expect(await other.persistor.readChangedSecrets('user')).toBeUndefined();
});

test('signing out empties what belongs to a user, and leaves nothing of it on the device', async () => {
  const { store } = await restart();
  store.dispatch(signIn({ userid: 7, token }));
  store.dispatch(enqueue('photo'));
  await jest.advanceTimersByTimeAsync(1000);
  store.dispatch(clearData());
  // `connection` stays online because it survives the sign-out. `update` is reset, although it
  // isn't persisted either.
  const emptied = {
    user: { clients: [] },
    queue: { items: [], inProgress: false },
    meals: { filter: { tags: [], sides: ['any'] }, seen: 0 },
    connection: { online: true },
    update: { asked: false },
  };
  expect(store.getState()).toEqual(emptied);
  await jest.advanceTimersByTimeAsync(1000);
  expect(await secrets.get('persist:user')).toBeNull();
  expect((await restart()).store.getState()).toEqual({ ...emptied, connection: { online: false } });
});

test('who is forgotten does not come back after a kill, with nothing of theirs, and can sign in again', async () => {
  const { store, persistor } = await restart();
  store.dispatch(signIn({ userid: 7, token }));
  store.dispatch(enqueue('photo'));
  await persistor.flush();
  // The app is killed before the store is emptied.
  await persistor.forgetUser();
  const next = await restart();
  expect(next.store.getState()).toMatchObject({ user: { clients: [] }, queue: { items: [] } });
  // Checked separately, because `toMatchObject` ignores fields that it doesn't list.
  expect(next.store.getState().user).not.toHaveProperty('userid');

  // The same user and token as before. They must be written again, although they equal what was
  // stored before the user was forgotten.
  next.store.dispatch(signIn({ userid: 7, token }));
  await next.persistor.flush();
  expect((await restart()).store.getState().user).toMatchObject({ userid: 7, token });
});

test('an install that has only the legacy entry comes back whole, and the entry goes when every slice is stored', async () => {
  // The slices in the legacy entry come in two forms: as JSON text, like `user`, and as a plain
  // record, like `queue`. Both must be readable.
  await storage.set(
    'persist:root',
    JSON.stringify({
      user: JSON.stringify({ userid: 7, token }),
      queue: { items: ['photo'] },
      update: '{"asked":true}',
    }),
  );
  // `update` lies in an entry of its own as well as in the legacy one. It isn't persisted now, so
  // neither may bring `asked` back.
  await storage.set('persist:update', entry({ asked: true }));
  const { store } = await restart();
  const whole = { user: { userid: 7, token, clients: [] }, queue: { items: ['photo'] }, update: { asked: false } };
  expect(store.getState()).toMatchObject(whole);

  const set = jest.spyOn(storage, 'set').mockRejectedValue(new Error('disk full'));
  await jest.advanceTimersByTimeAsync(1000);
  // As long as no slice could be written, the legacy entry is the one place that has the data, so
  // it must stay.
  expect(Object.keys(await entries())).toContain('persist:root');
  set.mockRestore();
  store.dispatch({ type: 'ANYTHING' });
  await jest.advanceTimersByTimeAsync(1000);
  // The legacy entry and the one of `update` are both gone. `meals` was in neither and is
  // unchanged, so nothing is stored for it.
  expect(Object.keys(await entries()).sort()).toEqual(['persist:queue', 'persist:user']);
  expect(JSON.stringify(await entries())).not.toContain('a1');
  expect((await restart()).store.getState()).toMatchObject(whole);
});

test('migrations run in rising order from the version that a slice was stored under, each on the result before', async () => {
  const step = (version: number) => async (stored: any) => {
    // A later step is faster: 9 ms for version 11 but 16 for version 4. Steps that ran side by
    // side would finish in the wrong order.
    await new Promise((resolve) => setTimeout(resolve, 20 - version));
    return { ...stored, seen: [...stored.seen, version] };
  };
  persistence.meals = { migrations: { 11: step(11), 3: step(3), 9: step(9), 4: step(4) } };
  // Stored under version 3, so step 3 must not run again, while 4, 9 and 11 must.
  await storage.set('persist:meals', entry({ seen: [] }, 3));
  const { store, persistor } = start();
  const restored = persistor.restore();
  // The steps wait for fake timers, so `restart` would hang here. One after the other they take
  // 16, 11 and 9 ms, 36 together.
  await jest.advanceTimersByTimeAsync(100);
  await restored;
  expect(store.getState().meals.seen).toEqual([4, 9, 11]);

  // Stored under the current version at once, or they would run again.
  await jest.advanceTimersByTimeAsync(1000);
  expect((await restart()).store.getState().meals.seen).toEqual([4, 9, 11]);
  delete persistence.meals;
});

test('what the first screen does without comes back behind it, and is neither lost nor written over before that', async () => {
  persistence.meals = { copy: 'late' };
  const first = await restart();
  await first.persistor.restoreRest();
  for (const action of [signIn({ userid: 7, token }), setFilter({ tags: ['vegan'] })]) first.store.dispatch(action);
  await first.persistor.flush();

  const { store, persistor } = await restart();
  // The filter isn't back yet, as `restore` leaves late slices out.
  expect(store.getState()).toMatchObject({ user: { userid: 7 }, meals: { filter: { tags: [] } } });
  store.dispatch(setFilter({ sides: ['left'] }));
  // Must leave the stored entry alone: the filter in memory doesn't have the vegan tag, which is
  // still to be restored.
  await persistor.flush();
  await persistor.restoreRest();
  const both = { filter: { tags: ['vegan'], sides: ['left'] } };
  expect(store.getState().meals).toMatchObject(both);
  await persistor.flush();

  // What was seen of a client isn't their trainer's.
  for (const action of [signIn({ seen: 9 }), setFilter({ tags: ['salmon'] })]) store.dispatch(action);
  await persistor.flush();
  const inOwnAccount = await restart();
  await inOwnAccount.persistor.restoreRest();
  // The salmon was stored while account 9 was seen. This start is in account 7, so it isn't shown.
  expect(inOwnAccount.store.getState()).toMatchObject({ user: { userid: 7 }, meals: { filter: { tags: [] } } });
  inOwnAccount.store.dispatch(setFilter({ tags: ['vegan'] }));
  await inOwnAccount.persistor.flush();

  // Somebody else has signed in before it came back.
  const next = await restart();
  for (const action of [clearData(), signIn({ userid: 8, token })]) next.store.dispatch(action);
  await next.persistor.restoreRest();
  // The entry belongs to user 7, but by now user 8 is signed in, so the late restore must leave it
  // out.
  expect(next.store.getState()).toMatchObject({ user: { userid: 8 }, meals: { filter: { tags: [] } } });
  delete persistence.meals;
});

test('what a trainer saw in a client’s account is there in their own after a start, and comes back once', async () => {
  persistence.meals = { copy: 'late' };
  const first = await restart();
  await first.persistor.restoreRest();
  for (const action of [signIn({ userid: 7, token, seen: 9 }), setFilter({ tags: ['vegan'] })]) {
    first.store.dispatch(action);
  }
  await first.persistor.flush();
  // Back to the own account with an unchanged filter. The entry must be noted for 7 now, or the
  // next start would leave it out as that of account 9.
  first.store.dispatch(signIn({ seen: 7 }));
  await first.persistor.flush();

  const { store, persistor } = await restart();
  await persistor.restoreRest();
  expect(store.getState().meals.filter.tags).toEqual(['vegan']);
  store.dispatch(setFilter({ tags: ['salmon'] }));
  // A second call must do nothing, or it would put the stored filter over the newer one.
  await persistor.restoreRest();
  expect(store.getState().meals.filter.tags).toEqual(['salmon']);
  delete persistence.meals;
});

test('an app that ends before all is written on the way out of an account shows nothing of that one at the next start', async () => {
  persistence.meals = { copy: 'early' };
  const { store, persistor } = await restart();
  const readStored = async () => (await entries())['persist:meals'] ?? '';
  const visit = async (seen: number, food: string) => {
    for (const action of [signIn({ userid: 7, token, seen }), setFilter({ tags: [food] })]) store.dispatch(action);
    await persistor.flush();
    return readStored();
  };
  const clients = await visit(9, 'salmon');
  await visit(7, 'tofu');
  expect((await restart()).store.getState().meals.filter.tags).toEqual(['tofu']);
  // Puts the text from the client's account back, as if the app had ended before the write on the
  // way out was done.
  await storage.set('persist:meals', clients);
  expect((await restart()).store.getState().meals.filter.tags).toEqual([]);
  delete persistence.meals;
});

test.each<SlicePersistence>([{ copy: 'late' }, { copy: 'early' }])(
  'what was stored before the app noted whose data is seen comes back, and is noted from then on, %p',
  async (rule) => {
    const first = await restart();
    for (const action of [signIn({ userid: 7, token }), setFilter({ tags: ['vegan'] })]) first.store.dispatch(action);
    // Stored while `meals` has no rule, so its entry doesn't say whose data it is.
    await first.persistor.flush();
    persistence.meals = rule;
    const { store, persistor } = await restart();
    await persistor.restoreRest();
    expect(store.getState().meals.filter.tags).toEqual(['vegan']);
    await persistor.flush();
    // The note is added although the filter hasn't changed. `_persist` is JSON within JSON like
    // the other branches, hence the two calls of `parse`.
    expect(JSON.parse(JSON.parse((await entries())['persist:meals'] ?? '')._persist)).toMatchObject({ seen: 7 });
    delete persistence.meals;
  },
);

test('a purge leaves nothing, not even by a write that is still under way, and nothing is written after it', async () => {
  const { store, persistor } = await restart();
  const write = storage.set;
  jest.spyOn(storage, 'set').mockImplementation(async (name, text) => {
    await new Promise((resolve) => setTimeout(resolve, 3000));
    return write(name, text);
  });
  await write('persist:root', '{"user":{"userid":3}}');
  // A key that isn't the persistor's. The purge must not touch it.
  await write('@other', 'kept');
  store.dispatch(signIn({ userid: 7, token }));
  // After a second the write of the user has begun, and it takes 3000 ms. The purge starts in the
  // middle of it and has to remove what still lands afterwards.
  await jest.advanceTimersByTimeAsync(1000);
  const purged = persistor.purge();
  store.dispatch(enqueue('photo'));
  await jest.advanceTimersByTimeAsync(5000);
  await purged;
  // The queue has changed since the purge began, so this flush would have something to write if
  // writing weren't over.
  await persistor.flush();
  await jest.advanceTimersByTimeAsync(5000);
  expect(await entries()).toEqual({ '@other': 'kept' });
  expect(await secrets.get('persist:user')).toBeNull();
});
