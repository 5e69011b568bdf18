import { NativeModules } from 'react-native';
import { clearDevice } from '@/feature/signIn/login/clearDevice';
import { documentsPath, files } from '@/platform/files/files';
import { notifications } from '@/platform/notifications/notifications';
import { storage } from '@/platform/storage/storage';

jest.mock('@/platform/notifications/notifications', () => ({
  notifications: {
    cancel: jest.fn(),
    clear: jest.fn(async () => undefined),
    setBadgeCount: jest.fn(async () => undefined),
  },
}));

test("a sign-out deletes the user's files, timers and web sign-ins, but keeps the device's settings", async () => {
  await files.write(`${documentsPath}/mealplan.11.pdf`, 'plan');
  await storage.set('@QMpersisted:timer', '{}');
  await storage.set('@QMpersisted:timer:cardioTimer', '{}');
  await storage.set('@QMpersisted:appleWatchStats', '{}');
  await storage.set('workoutTimerId_7', 'rest-7');
  await storage.set('workoutTimerId_8', 'rest-8');
  await storage.set('@QM:URL_SCHEME', '{}');

  const clearCookies = jest.fn((callback: (isDone: boolean) => void) => callback(true));
  Object.assign(NativeModules.Networking, { clearCookies });
  clearDevice();
  await new Promise(setImmediate);
  expect(await files.list(documentsPath)).toEqual([]);
  expect(await storage.keys()).toEqual(['@QM:URL_SCHEME']);
  expect(jest.mocked(notifications.cancel).mock.calls).toEqual([['rest-7'], ['rest-8']]);
  expect(notifications.clear).toHaveBeenCalled();
  expect(clearCookies).toHaveBeenCalledTimes(1);
  expect(notifications.setBadgeCount).toHaveBeenCalledWith(0);
});
