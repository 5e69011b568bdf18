import { registerTaskAsync, unregisterTaskAsync } from 'expo-background-task';
import { defineTask } from 'expo-task-manager';
import { AppRegistry } from 'react-native';
import { system } from '@/platform/system/system';
import type { BackgroundTask } from './types';

const TASK = 'background';
/** Minutes from one time to the next, at least: each may cost a start of the app. */
const INTERVAL = 120;

const ofAndroid: BackgroundTask = {
  define(work) {
    defineTask(TASK, work);
    // Timers stand still behind other apps unless a task of this kind runs. The phone's half of the library ends it with the
    // work, and its scripts would do so at once.
    AppRegistry.registerHeadlessTask('expo-task-manager', () => () => new Promise(() => {}));
  },
  start: () => registerTaskAsync(TASK, { minimumInterval: INTERVAL }),
  stop: () => unregisterTaskAsync(TASK),
};
/** The iPhone's build lacks the library. */
const none: BackgroundTask = { define: () => undefined, start: async () => undefined, stop: async () => undefined };

export const backgroundTask = system.isAndroid ? ofAndroid : none;
