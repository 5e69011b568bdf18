/*
 * Checks `storage` on top of a mocked AsyncStorage: long texts, writes that overlap, and reads
 * that fail. Most tests look at both sides, the text that `storage` returns and the rows that
 * AsyncStorage really holds. The tests share these rows, so several of them remove their entries
 * or restore their mocks at the end.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { TurboModuleRegistry } from 'react-native';
import { appState } from '@/platform/appState/appState';
import { storage } from '@/platform/storage/storage';
import { system } from '@/platform/system/system';

/**
 * Each repetition has 3 UTF-16 units but 6 bytes in UTF-8, so this has 1.2 million units and 2.4
 * million bytes. A limit that counts units would misjudge the size.
 */
const long = 'é🙂'.repeat(400_000);

test('a text of any length is stored completely, and leaves no pieces when it gets shorter or is removed', async () => {
  jest.replaceProperty(system, 'isAndroid', true);
  await storage.set('slice', long);
  expect(await storage.get('slice')).toBe(long);
  // `keys` lists the entry once and hides the rows of its pieces.
  expect(await storage.keys()).toEqual(['slice']);
  for (const [, piece] of await AsyncStorage.multiGet(await AsyncStorage.getAllKeys())) {
    // The emoji consists of two units. A piece that ends with the first of them would have cut it
    // in half, and a half can't be stored as valid UTF-8.
    expect(piece).not.toMatch(/[\uD800-\uDBFF]$/);
  }

  await storage.set('slice', 'short');
  expect(await storage.get('slice')).toBe('short');
  expect(await AsyncStorage.getAllKeys()).toEqual(['slice']);

  await storage.set('slice', long);
  await storage.remove('slice');
  expect(await AsyncStorage.getAllKeys()).toEqual([]);
  expect(await storage.get('slice')).toBeNull();
  // This also takes back `isAndroid`, which would otherwise still be true in the later tests.
  jest.restoreAllMocks();
});

test("a save doesn't read a known text again, and removes pieces from an earlier run of the app", async () => {
  // The rows that a long text leaves behind: the entry itself holds only the number of pieces, and
  // each piece has a numbered row. They are written past `storage`, which therefore doesn't know
  // about them.
  await AsyncStorage.multiSet([
    ['thread', '@pieces:2'],
    ['thread@piece:0', 'earlier '],
    ['thread@piece:1', 'text'],
  ]);
  await storage.set('thread', 'short');
  expect(await AsyncStorage.getAllKeys()).toEqual(['thread']);

  // Forget the calls of the first save, which may read because it doesn't know the entry yet. Only
  // the second save must do without.
  jest.mocked(AsyncStorage.multiGet).mockClear();
  await storage.set('thread', 'shorter');
  expect(AsyncStorage.multiGet).not.toHaveBeenCalled();
  await storage.remove('thread');
});

test('a write directly after a removal stays', async () => {
  await storage.set('alarm', 'first');
  // Both calls start without waiting for each other, so the removal is still under way when the
  // write begins.
  await Promise.all([storage.remove('alarm'), storage.set('alarm', 'second')]);
  expect(await storage.get('alarm')).toBe('second');
  await storage.remove('alarm');
});

// Each row has a name, a call that comes before, and the slow call that must not win against the
// later write.
test.each<[string, () => Promise<unknown>, () => Promise<unknown>]>([
  ['a first write', () => storage.get('rest'), () => storage.set('rest', 'first')],
  ['a removal', () => storage.set('rest', 'first'), () => storage.remove('rest')],
])("%s that is still running doesn't replace a later write", async (_, before, slow) => {
  // Simulates a phone, which runs one call after the other and needs some time for each.
  let last: Promise<unknown> = Promise.resolve();
  // Puts all three kinds of calls into one queue, where each takes at least 5 milliseconds. The
  // order in which `storage` makes its calls then decides which text stays.
  for (const name of ['multiGet', 'multiSet', 'multiRemove'] as const) {
    const call = jest.mocked<any>(AsyncStorage[name]).getMockImplementation();
    jest.spyOn(AsyncStorage, name).mockImplementation((...values: unknown[]) => {
      last = last.then(() => new Promise((resolve) => setTimeout(resolve, 5))).then(() => call(...values));
      return last as Promise<any>;
    });
  }
  const first = before();
  // Starts while `first` is still running. In the first case, the write thus begins before the
  // read has returned.
  const second = slow();
  await first;
  // The last write starts as soon as `first` has ended, without waiting for `second`.
  await Promise.all([second, storage.set('rest', 'last')]);
  expect(await storage.get('rest')).toBe('last');
  await storage.remove('rest');
  jest.restoreAllMocks();
});

test("stores a long text in one row where several rows can't be written together", async () => {
  await storage.set('slice', long);
  // The replaced `isAndroid` has been restored by now, and the same text as in the first test gets
  // a single row without pieces.
  expect(await AsyncStorage.getAllKeys()).toEqual(['slice']);
  expect(await storage.get('slice')).toBe(long);
});

test("waits for the first unlock if an iPhone can't read its storage yet", async () => {
  await storage.set('user', 'Tara');
  const locked = new Error('Failed to read storage file.');
  // Both ways of reading fail once, so the text can only come from another attempt after the
  // unlock.
  jest.mocked(AsyncStorage.multiGet).mockRejectedValueOnce(locked);
  jest.mocked(AsyncStorage.getItem).mockRejectedValueOnce(locked);
  jest.spyOn(appState, 'current', 'get').mockReturnValue('background');
  const listen = jest.spyOn(appState, 'listen').mockReturnValue(() => undefined);
  const onSettled = jest.fn();
  const user = storage.get('user').then(onSettled, onSettled);
  await new Promise(setImmediate);
  // The read must neither fail nor return null while the app is in the background, because the
  // entry does exist.
  expect(onSettled).not.toHaveBeenCalled();
  // Calls the listener that `storage` has registered, as if the user opened the app.
  for (const state of ['inactive', 'active']) listen.mock.lastCall?.[0](state);
  await user;
  expect(onSettled).toHaveBeenCalledWith('Tara');
  jest.restoreAllMocks();
});

test("simultaneous reads share one call, and an entry that can't be read doesn't affect the others", async () => {
  const damaged = new Set(['damaged']);
  const multiGet = jest.fn(
    (keys: string[], callback: (errors?: object[] | null, pairs?: (string | null)[][]) => void) => {
      // An error without a key fails the whole call, also for the healthy `a` that was asked for
      // together with `broken`. `a` must still get its text.
      if (keys.includes('broken')) return callback([{ message: 'Row too big' }]);
      const errors = keys.filter((key) => damaged.has(key)).map((key) => ({ message: 'Failed to read', key }));
      // The damaged entry comes back as null, like one that doesn't exist. Only the error with its
      // key tells them apart.
      const pairs = keys.map((key) => [key, key === 'damaged' ? null : `${key}'s text`]);
      // An iPhone deletes a damaged entry after it has reported it.
      for (const key of keys) damaged.delete(key);
      callback(errors, pairs);
    },
  );
  // Must come before the real library is loaded below, which looks up its native module then.
  jest.spyOn(TurboModuleRegistry, 'get').mockReturnValue({ multiGet } as never);
  const { default: phones } = jest.requireActual('@react-native-async-storage/async-storage');
  // Use the library's own functions for phones, so that its way of joining reads and handing out
  // errors is tested too.
  jest.mocked(AsyncStorage.multiGet).mockImplementation(phones.multiGet);
  jest.mocked(AsyncStorage.getItem).mockImplementation(phones.getItem);
  const readAll = (...keys: string[]) => Promise.all(keys.map((key) => storage.get(key).catch(() => 'failed')));

  expect(await readAll('a', 'b', 'c')).toEqual(["a's text", "b's text", "c's text"]);
  // Three reads in the same moment reach the phone as one call.
  expect(multiGet).toHaveBeenCalledTimes(1);
  expect(await readAll('a', 'broken')).toEqual(["a's text", 'failed']);
  expect(await readAll('a', 'damaged')).toEqual(["a's text", 'failed']);
});
