/*
 * Runs the epic against a persistor whose purge either fails or writes to storage, then checks
 * what is left in storage and whether the app was restarted.
 */
import { of } from 'rxjs';
import { servicesWith } from '@/core/store/testing/servicesWith';
import { clearAndReload } from '@/feature/home/developerTools/actions';
import { clearAndReloadEpic } from '@/feature/home/developerTools/epics';
import { restart } from '@/platform/restart/restart';
import { storage } from '@/platform/storage/storage';

jest.mock('@/core/errors/crashLogger');
jest.mock('@/platform/restart/restart', () => ({ restart: jest.fn() }));

const run = async (purge: () => Promise<void>) => {
  const services = servicesWith({ persistor: { purge }, SharedGroupPrefs: { clear: jest.fn() } });
  await new Promise<void>((complete) => {
    // The epic catches its own errors, so the stream completes even after a failed purge and this
    // promise settles in both cases.
    clearAndReloadEpic(of(clearAndReload()) as any, {} as any, services).subscribe({ complete });
  });
};

test('the app restarts only after all stored data has been deleted', async () => {
  await storage.set('@secret:token', 'sealed');
  await run(() => Promise.reject(new Error('The disk is full')));
  expect(restart).not.toHaveBeenCalled();

  // Data that the store writes while it is being stopped is deleted too.
  await run(() => storage.set('late', 'write'));
  expect(await storage.keys()).toEqual([]);
  // The mock isn't cleared between the two runs, so this total also covers the failed run.
  expect(restart).toHaveBeenCalledTimes(1);
});
