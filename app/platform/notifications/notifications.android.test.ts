/*
 * Tests the Android notifications through the library's JavaScript, with `mockPhone` in place of
 * its native module. What the app shows or schedules is read from the calls that `mockPhone`
 * recorded. Presses take the opposite way, as events emitted under the library's event name. The
 * quick actions set in the first test stay in the module for the later ones.
 */
import { DeviceEventEmitter } from 'react-native';
import { followOwn, notifications } from './notifications.android';

// Uses the library's real JavaScript, which rejects everything that the native module couldn't read.
jest.mock('react-native/Libraries/Utilities/Platform', () => {
  const Platform = { OS: 'android', Version: 35, constants: {}, select: (choice: any) => choice.android };
  return { __esModule: true, default: Platform };
});
jest.mock('react-native/Libraries/TurboModule/TurboModuleRegistry', () => {
  const actual = jest.requireActual('react-native/Libraries/TurboModule/TurboModuleRegistry');
  // Reads `mockPhone` only when a module is looked up, since this factory is moved above its
  // declaration. Jest lets such a factory use an outer variable only if its name starts with
  // "mock".
  const find = (name: string) => (name === 'NotifeeApiModule' ? mockPhone : actual.get(name));
  return { ...actual, get: find, getEnforcing: find };
});
jest.mock('expo-notifications', () => ({ setBadgeCountAsync: jest.fn() }));

const mockPhone = {
  addListener() {},
  removeListeners() {},
  getConstants: () => ({ ANDROID_API_LEVEL: 35 }),
  cancelAllNotificationsWithIds: jest.fn(async () => null),
  createChannel: jest.fn(async () => null),
  createTriggerNotification: jest.fn(async () => null),
  displayNotification: jest.fn(async () => null),
  getTriggerNotifications: jest.fn(async (): Promise<object[]> => []),
};
/**
 * The last notification that reached the phone, after the library has checked it and filled in its
 * defaults.
 */
const shown = () => jest.mocked<any>(mockPhone.displayNotification).mock.lastCall?.[0];
const PRESS = 1;
const ACTION_PRESS = 2;
const DELIVERED = 3;

/**
 * Has signs that need escaping, and data of several types, to show that the data comes back
 * unchanged.
 */
const message = {
  id: 'message-5',
  title: 'Tom & Tara',
  body: 'I <3 it\nSee you',
  category: 'message',
  data: { action: '{"threadID":7}', messageID: 5, isNew: true, none: null },
};

// Forgets the recorded calls, but keeps what the mocks return.
beforeEach(() => jest.clearAllMocks());

test('a message shows its picture, its unchanged text and its quick actions', async () => {
  await notifications.setQuickActions('message', [
    { id: 'reply', title: 'Reply', placeholder: 'Message' },
    { id: 'view', title: 'View', opensApp: true },
  ]);
  const picture = 'https://files.example/5.jpg';
  await notifications.show({ ...message, picture });
  expect(shown()).toMatchObject({
    id: 'message-5',
    title: 'Tom &amp; Tara',
    body: 'I &lt;3 it<br>See you',
    android: {
      channelId: 'fitness-app-channel-id',
      largeIcon: picture,
      style: { picture, largeIcon: null },
      actions: [
        { pressAction: { id: 'reply' }, input: { placeholder: 'Message' } },
        { pressAction: { id: 'view', launchActivity: 'default' } },
      ],
    },
  });
  // Needs its own check, because `toMatchObject` ignores additional properties. A reply must not
  // open the app.
  expect(shown().android.actions[0].pressAction.launchActivity).toBeUndefined();

  await notifications.show(message);
  expect(shown().android).toMatchObject({ style: { text: 'I &lt;3 it<br>See you' } });
  expect(shown().android.largeIcon).toBeUndefined();

  // A photo that can't be downloaded, in a message without text.
  await notifications.show({ ...message, body: '' });
  expect(shown()).toMatchObject({ title: 'Tom &amp; Tara', body: '' });
});

test("a press or reply is reported with the notification's data, and removes the notification", async () => {
  const onPress = jest.fn();
  followOwn(onPress);
  await notifications.show(message);
  // Waits a turn of the event loop after the event, because the handler removes the notification
  // before it calls `onPress`.
  const emit = async (type: number, detail: object) => {
    DeviceEventEmitter.emit('app.notifee.notification-event', { type, detail: { notification: shown(), ...detail } });
    await new Promise(setImmediate);
  };
  // A delivery is neither reported nor does it remove anything, so three events lead to two
  // reports and two removals.
  await emit(DELIVERED, {});
  await emit(PRESS, { pressAction: { id: 'default' } });
  await emit(ACTION_PRESS, { pressAction: { id: 'reply' }, input: 'On my way' });
  const { data } = message;
  // `toEqual` ignores undefined properties, so the plain press matches although its `action` and
  // `text` are undefined.
  expect(onPress.mock.calls).toEqual([[{ data }], [{ action: 'reply', text: 'On my way', data }]]);
  expect(mockPhone.cancelAllNotificationsWithIds).toHaveBeenCalledTimes(2);
});

test('a scheduled reminder has its own sound, and its data distinguishes it from a push notification', async () => {
  const date = new Date(Date.now() + 60_000);
  await notifications.schedule({ id: '9', title: 'Rest', body: 'Over', sound: 'timer.wav', data: { a: 1 } }, date);
  // The channel's id keeps the extension of the file, but its sound is "timer" without ".wav".
  expect(mockPhone.createChannel).toHaveBeenCalledWith(
    expect.objectContaining({ id: 'fitness-app-timer.wav', sound: 'timer' }),
  );
  const [notification, trigger] = jest.mocked<any>(mockPhone.createTriggerNotification).mock.lastCall;
  // The app passes only the type and the time. The library adds `alarmManager`.
  expect(trigger).toMatchObject({ timestamp: date.getTime(), alarmManager: { type: 3 } });
  // Returns exactly what was scheduled, so the data makes the whole way into JSON and back.
  mockPhone.getTriggerNotifications.mockResolvedValue([{ notification, trigger }]);
  expect(await notifications.getScheduled()).toEqual([{ id: '9', data: { a: 1, sound: 'timer.wav', local: 1 } }]);
});
