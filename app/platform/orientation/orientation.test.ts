import { OrientationLock } from 'expo-screen-orientation';
import { AppState } from 'react-native';
import { orientation } from '@/platform/orientation/orientation';

/** Simulates Android's window, which can close and open again while the JavaScript runs. */
let mockWindow: { lock: OrientationLock } | undefined;
jest.mock('expo-screen-orientation', () => ({
  ...jest.requireActual('expo-screen-orientation/build/ScreenOrientation.types'),
  lockAsync: async (lock: OrientationLock) => {
    if (!mockWindow) throw new Error('The current activity is no longer available');
    mockWindow.lock = lock;
  },
}));

test('an orientation lock applies to every new window, even if it was set before the first one', () => {
  const listen = jest.spyOn(AppState, 'addEventListener');
  const open = () => {
    mockWindow = { lock: OrientationLock.DEFAULT };
    for (const [, listener] of listen.mock.calls) listener('active');
    return mockWindow.lock;
  };
  orientation.lockToPortrait();
  expect(open()).toBe(OrientationLock.PORTRAIT_UP);
  orientation.lockToLandscape();
  expect([open(), listen.mock.calls.length]).toEqual([OrientationLock.LANDSCAPE, 1]);
});
