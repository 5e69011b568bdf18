/*
 * Checks that `restart` and `storage` work together: a restart lets running writes finish, and
 * holds back new ones until it has failed or the app has reloaded. The mocked storage is slow and
 * loses everything if a reload interrupts a write, so a missing key at the end shows a wrong
 * order.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { reloadAppAsync } from 'expo';
import { appState } from '@/platform/appState/appState';
import { restart } from '@/platform/restart/restart';
import { storage } from '@/platform/storage/storage';

jest.mock('expo', () => ({ ...jest.requireActual('expo'), reloadAppAsync: jest.fn() }));

test('a restart of the JavaScript waits for running writes, so that no data is lost', async () => {
  const write = jest.mocked(AsyncStorage.multiSet).getMockImplementation();
  let writing = 0;
  jest.mocked(AsyncStorage.multiSet).mockImplementation(async (pairs) => {
    writing += 1;
    // A write takes one millisecond per character, so 50 for the long texts and 1 for `'L'`.
    await new Promise((resolve) => setTimeout(resolve, pairs[0][1].length));
    await write?.(pairs);
    writing -= 1;
  });
  /** Android closes the database. A write then finds it locked and deletes it. */
  const reload = async () => {
    if (writing) await AsyncStorage.clear();
  };
  // The first reload fails, and the second one succeeds.
  jest.mocked(reloadAppAsync).mockImplementationOnce(async () => {
    await reload();
    throw new Error('No activity');
  });
  jest.mocked(reloadAppAsync).mockImplementationOnce(reload);
  jest.spyOn(appState, 'current', 'get').mockReturnValue('active');

  const written = [storage.set('user', 'T'.repeat(50))];
  const refused = restart();
  // After 20 of the 50 milliseconds, the first write still runs and the restart waits for it. This
  // second write has to wait in turn, and is stored only because the failed restart lets writes
  // through again.
  setTimeout(() => written.push(storage.set('thread', 'M'.repeat(50))), 20);
  await expect(refused).rejects.toThrow('No activity');
  await Promise.all(written);
  expect(await storage.keys()).toEqual(expect.arrayContaining(['user', 'thread']));

  written.push(storage.set('draft', 'D'.repeat(50)));
  await restart();
  // The old JavaScript has ended, so this isn't written.
  storage.set('late', 'L');
  await new Promise((resolve) => setTimeout(resolve, 20));
  expect(await AsyncStorage.getAllKeys()).toEqual(expect.arrayContaining(['user', 'thread', 'draft']));
  // 20 milliseconds would have been plenty for this write, so it was held back and not just slow.
  expect(await AsyncStorage.getItem('late')).toBeNull();
});
