/*
 * Tests how settings are queued, stored and read back. Both tests use the same storage, so the
 * second one starts by overwriting what the first has stored.
 */
import { crashLogger } from '@/core/errors/crashLogger';
import { LocalUserSettings } from '@/core/localSettings/localUserSettings';
import { storage } from '@/platform/storage/storage';

jest.mock('@/core/errors/crashLogger');

const { getSetting, setSetting } = LocalUserSettings;

test("settings that are stored at the same time don't replace each other", async () => {
  expect(await getSetting('hasRatedNpsBefore')).toBeNull();
  // Both calls start before either write has ended. Without the queue, each could read the empty
  // settings, and the later write would drop the other's value.
  expect(await Promise.all([setSetting('hasRatedNpsBefore', 5), setSetting('healthConnectPermission', 7)])).toEqual([
    true,
    true,
  ]);
  expect(await getSetting('hasRatedNpsBefore')).toBe(5);
  expect(await getSetting('healthConnectPermission')).toBe(7);
});

test("a setting that can't be read counts as missing, and a failed write returns false", async () => {
  await storage.set('@localUserSettings', '{torn');
  expect(await getSetting('hasRatedNpsBefore')).toBeNull();
  expect(crashLogger.log).toHaveBeenCalledWith('Error parsing user settings');

  const full = jest.spyOn(storage, 'set').mockRejectedValueOnce(new Error('full'));
  expect(await setSetting('hasRatedNpsBefore', 5)).toBe(false);
  full.mockRestore();
  // The failed write was turned into `false`, not a rejection, so the queue goes on.
  expect(await setSetting('hasRatedNpsBefore', 5)).toBe(true);

  jest.spyOn(storage, 'get').mockRejectedValueOnce(new Error('locked'));
  expect(await getSetting('hasRatedNpsBefore')).toBeNull();
  // A failed read leaves the storage as it was, so the 5 is still there.
  expect(await getSetting('hasRatedNpsBefore')).toBe(5);
});
