/*
 * Checks that tokens stay out of the plain storage, that a sign-out removes all shared data, and
 * which failures reach the caller. The secrets are replaced by a map in memory, while the plain
 * storage is read back as a whole to search it for leaks.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { SharedGroupPrefs } from '@/core/sharedGroupPrefs/sharedGroupPrefs';
import type { RootState } from '@/core/store/state';
import { secrets } from '@/platform/secrets/secrets';
import { storage } from '@/platform/storage/storage';

jest.mock('@/platform/secrets/secrets');
const vault = jest.mocked(secrets);

const state = {
  user: {
    userid: 7,
    accounttype: 2,
    groupname: 'Northside',
    token: { token_type: 'Bearer', access_token: 'a1', refresh_token: 'r1' },
  },
  userProfile: { 7: { firstName: 'Ana', email: 'ana@example.com' } },
} as unknown as RootState;
/**
 * Joins all names and values into one text, so a token would be found under whatever name it was
 * stored.
 */
const written = async () => JSON.stringify(await AsyncStorage.multiGet(await storage.keys()));

beforeEach(async () => {
  // A new map for each test. Setting the implementations again also undoes the delays and failures
  // that a test has installed.
  const kept = new Map<string, string>();
  vault.get.mockImplementation(async (name) => kept.get(name) ?? null);
  vault.set.mockImplementation(async (name, text) => void kept.set(name, text));
  vault.remove.mockImplementation(async (name) => void kept.delete(name));
  await AsyncStorage.clear();
});

test('tokens are only stored as secrets, and can be read at sign-out', async () => {
  await SharedGroupPrefs.setAuthFromState(state);
  await SharedGroupPrefs.setAppData(state);
  expect(await written()).toContain('Northside');
  expect(await written()).not.toMatch(/a1|r1/);
  expect(await SharedGroupPrefs.getTokens()).toEqual(['r1']);

  // A user without a token counts as signed out, so this call deletes everything, including the
  // app data that was written separately.
  await SharedGroupPrefs.setAuthFromState({ ...state, user: { ...state.user, token: undefined } });
  expect(await SharedGroupPrefs.getTokens()).toEqual([]);
  expect(await written()).not.toContain('Northside');
});

test('a write that is still running at sign-out leaves no data behind', async () => {
  const store = vault.set.getMockImplementation()!;
  vault.set.mockImplementation(async (name, text) => {
    // Makes each secret arrive 20 ms late. If accesses weren't queued, the removal would finish
    // first and the token would be stored again afterwards.
    await new Promise((resolve) => setTimeout(resolve, 20));
    await store(name, text);
  });
  // Deliberately not awaited: both writes must still be pending when the sign-out starts.
  SharedGroupPrefs.setAuthData('a2', 'r2', 7, false);
  SharedGroupPrefs.setClientRole('basic');
  await SharedGroupPrefs.clear();
  expect(await SharedGroupPrefs.getTokens()).toEqual([]);
  expect(await storage.keys()).toEqual([]);
});

test('only the write at the start reports an error, and a sign-out also works without the tokens', async () => {
  const failure = new Error('locked');
  for (const operation of [vault.get, vault.set, vault.remove]) operation.mockRejectedValue(failure);
  await expect(SharedGroupPrefs.setAuthFromState(state)).rejects.toBe(failure);
  // This write fails as well, but its promise must resolve. A rejection here would fail the test.
  await SharedGroupPrefs.setAuthData('a2', 'r2', 7, false);
  await SharedGroupPrefs.clear();
  expect(await SharedGroupPrefs.getTokens()).toEqual([]);
});
