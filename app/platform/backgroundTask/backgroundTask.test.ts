import { AppRegistry } from 'react-native';
import { backgroundTask } from './backgroundTask';

jest.mock('@/platform/system/system', () => ({ system: { isAndroid: true } }));
jest.mock('expo-background-task', () => ({}));
jest.mock('expo-task-manager', () => {
  // The library does this as soon as it is imported.
  const { AppRegistry: registry } = jest.requireActual('react-native');
  registry.registerHeadlessTask('expo-task-manager', () => async () => {});
  return { defineTask: jest.fn() };
});
const mockEnd = jest.fn();
jest.mock('react-native/Libraries/ReactNative/NativeHeadlessJsTaskSupport', () => ({
  default: { notifyTaskFinished: mockEnd },
}));

test("the headless task doesn't end before the background work", async () => {
  jest.spyOn(console, 'warn').mockReturnValue();
  backgroundTask.define(async () => undefined);
  AppRegistry.startHeadlessTask(1, 'expo-task-manager', {});
  await new Promise(setImmediate);
  expect(mockEnd).not.toHaveBeenCalled();
});
