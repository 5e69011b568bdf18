import AsyncStorage from '@react-native-async-storage/async-storage';
import { PushNotifications } from '@/feature/notifications/pushes/pushNotifications';
import { permissions } from '@/platform/permissions/permissions';
import { RESULTS } from '@/platform/permissions/types';

jest.mock('@/platform/notifications/notifications', () => ({}));
jest.mock('@/platform/notifications/push', () => ({ push: { isSupported: true } }));
jest.mock('@/platform/permissions/permissions', () => ({ permissions: {} }));

test.each([
  ['a user who has refused notifications is not asked again at the next return to the app', RESULTS.DENIED, 1],
  ['a user who has closed the dialog without an answer is asked again', RESULTS.BLOCKED, 2],
  ['a permission that is granted is requested each time', RESULTS.GRANTED, 2],
])('%s', async (_, answer, times) => {
  await AsyncStorage.clear();
  const request = jest.fn(async () => answer);
  permissions.notifications = { check: request, request };
  await PushNotifications.requestPushToken();
  await PushNotifications.requestPushToken();
  expect(request).toHaveBeenCalledTimes(times);
});
