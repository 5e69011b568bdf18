/*
 * Checks that the queue of health data survives a restart and the migration with the number 5,
 * even if the device can't store anything.
 */
import { afterRestart } from '@/core/persistence/testing/afterRestart';
import { persist } from '@/feature/progress/healthSync/persist';
import { storage } from '@/platform/storage/storage';

test('a restart sends all queued items again', async () => {
  const queue = [{ id: 'a' }];
  expect(await afterRestart(persist, { queue, processingIDs: ['a'] })).toEqual({ queue });
});

test('the watch’s status moves to its own place, and a full disk doesn’t lose the queue', async () => {
  const stored = { queue: [{ id: 1 }], syncedForWatch: 'denied' };
  expect(await persist.migrations?.[5](stored)).toEqual({ queue: [{ id: 1 }] });
  expect(await storage.get('@qm:healthdata.syncForWatch')).toBe('denied');
  // From here on each `set` is rejected. The migration must still resolve with the queue, or the
  // items in it would be lost.
  jest.spyOn(storage, 'set').mockRejectedValue(new Error('disk full'));
  expect(await persist.migrations?.[5](stored)).toEqual({ queue: [{ id: 1 }] });
});
