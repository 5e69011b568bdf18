import { registerTaskAsync, unregisterTaskAsync } from 'expo-background-task';
import { defineTask } from 'expo-task-manager';
import { AppRegistry } from 'react-native';
import { system } from '@/platform/system/system';
import type { BackgroundTask } from './types';

const TASK = 'background';
/** The minimum time between two runs, in minutes. Each run may have to start the app. */
const INTERVAL = 120;

const ofAndroid: BackgroundTask = {
  define(work) {
    defineTask(TASK, work);
    // In the background, Android stops all timers unless a headless task runs. The library's own task would end at
    // once, so this one replaces it. It never resolves, because the library's native code ends it when the work is
    // done.
    AppRegistry.registerHeadlessTask('expo-task-manager', () => () => new Promise(() => {}));
  },
  start: () => registerTaskAsync(TASK, { minimumInterval: INTERVAL }),
  stop: () => unregisterTaskAsync(TASK),
};
/** For iPhones, whose build doesn't include the library for background tasks. Does nothing. */
const none: BackgroundTask = { define: () => undefined, start: async () => undefined, stop: async () => undefined };

export const backgroundTask = system.isAndroid ? ofAndroid : none;
