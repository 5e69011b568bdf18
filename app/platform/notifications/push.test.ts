import * as Expo from 'expo-notifications';
import { defineTask } from 'expo-task-manager';
import { isRestarted } from '@/platform/restart/restart';
import { push } from './push';

const mockTokens = { getDevicePushTokenAsync: jest.fn() };
jest.mock('expo', () => ({ requireNativeModule: () => mockTokens }));
jest.mock('expo-notifications', () => ({
  DEFAULT_ACTION_IDENTIFIER: 'default',
  addNotificationReceivedListener: jest.fn(),
  addNotificationResponseReceivedListener: jest.fn(),
  addPushTokenListener: jest.fn(),
  clearLastNotificationResponse: jest.fn(),
  dismissNotificationAsync: jest.fn(async () => undefined),
  getLastNotificationResponse: jest.fn(),
  registerTaskAsync: jest.fn(async () => null),
  setNotificationHandler: jest.fn(),
  unregisterForNotificationsAsync: jest.fn(),
}));
jest.mock('expo-task-manager', () => ({ defineTask: jest.fn() }));
jest.mock('@/platform/appState/appState', () => ({ appState: { current: 'active' } }));
jest.mock('@/platform/restart/restart', () => ({ isRestarted: jest.fn(async () => false) }));

const listeners = { onToken: jest.fn(), onPush: jest.fn(), onPress: jest.fn() };
const heard = (register: unknown) => jest.mocked(register as jest.Mock).mock.lastCall?.at(-1);
/** Runs the background task. Some push notifications also start it while the app is in the foreground. */
const work = (data: object) => heard(defineTask)({ data });

const message = { action: '{"action":"msg.open","threadID":7}' };
const onIPhone = (aps: object) => ({
  identifier: 'push 1',
  content: { title: 'Tara', body: 'Hello', categoryIdentifier: 'message', data: null },
  trigger: { type: 'push', payload: { aps, ...message } },
});
const reminder = { identifier: 'reminder 1', content: { data: { action: 'calendar.open' } }, trigger: null };
const pressed = (request: object, more: object = {}) => ({
  notification: { date: 1, request },
  actionIdentifier: 'default',
  ...more,
});

beforeEach(() => jest.clearAllMocks());

test('handles each push notification only once, however the phone reports it', async () => {
  push.listen(listeners);
  const arrive = heard(Expo.addNotificationReceivedListener);
  arrive({ request: onIPhone({}) });
  arrive({ request: reminder });
  expect(listeners.onPush.mock.calls).toEqual([
    [{ title: 'Tara', body: 'Hello', category: 'message', data: message }, true],
  ]);

  const aps = { 'content-available': 1 };
  arrive({ request: onIPhone(aps) });
  await work({ aps, notification: null, data: { ...message, dataString: null } });
  expect(listeners.onPush).toHaveBeenCalledTimes(2);
  expect(listeners.onPush).toHaveBeenLastCalledWith({ data: message }, true);
});

test('handles the press that started the app, and no press twice', async () => {
  const opening = pressed(onIPhone({}));
  jest.mocked(Expo.getLastNotificationResponse).mockReturnValueOnce(opening as any);
  push.listen(listeners);
  const press = heard(Expo.addNotificationResponseReceivedListener);
  await press(opening);
  await new Promise(setImmediate);
  expect(listeners.onPress.mock.calls).toEqual([[{ data: message }]]);
  expect(Expo.clearLastNotificationResponse).toHaveBeenCalled();

  const shown = { identifier: 'shown', content: { dataString: JSON.stringify(message) }, trigger: null };
  const reply = pressed(shown, { actionIdentifier: 'reply', userText: 'On my way' });
  await work(reply);
  await press(reply);
  expect(listeners.onPress).toHaveBeenCalledTimes(2);
  expect(listeners.onPress).toHaveBeenLastCalledWith({ action: 'reply', text: 'On my way', data: message });
  expect(Expo.dismissNotificationAsync).toHaveBeenLastCalledWith('shown');
});

test("doesn't handle the press that started the app again after a restart of the JavaScript", async () => {
  jest.mocked(isRestarted).mockResolvedValueOnce(true);
  jest
    .mocked(Expo.getLastNotificationResponse)
    .mockReturnValueOnce(pressed({ ...onIPhone({}), identifier: 'old' }) as any);
  push.listen(listeners);
  await new Promise(setImmediate);
  expect(listeners.onPress).not.toHaveBeenCalled();
});

test('requests a push token again after an error, and only once for simultaneous callers', async () => {
  const { getDevicePushTokenAsync: ask } = mockTokens;
  ask.mockRejectedValueOnce(new Error('No connection')).mockResolvedValue('a');
  await expect(push.getToken()).rejects.toThrow('No connection');
  expect(await Promise.all([push.getToken(), push.getToken()])).toEqual(['a', 'a']);
  expect(ask).toHaveBeenCalledTimes(2);
});

test('the next user gets a push token even if the phone never answered the last request', async () => {
  mockTokens.getDevicePushTokenAsync.mockReturnValueOnce(new Promise(() => {})).mockResolvedValueOnce('b');
  push.getToken();
  await push.stop();
  expect(await Promise.race([push.getToken(), new Promise(setImmediate)])).toBe('b');
});

test('reports a push token only when it replaces another one', () => {
  push.listen(listeners);
  const renew = heard(Expo.addPushTokenListener);
  for (const data of ['a', 'a', 'b']) renew({ data });
  expect(listeners.onToken.mock.calls).toEqual([['b']]);
});
