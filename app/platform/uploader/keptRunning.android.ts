import notifee, { AndroidForegroundServiceBehavior, AndroidImportance } from 'react-native-notify-kit';
import { appState } from '@/platform/appState/appState';
import { build } from '@/platform/build/build';
import type { KeptRunning, UploadProgress } from './types';

const ID = 'uploads';
/** Milliseconds that the next of several files has to follow: from the background no service can be started. */
const GAP = 5000;
/** Android shows the notification of a service only once it has run for so long. An earlier report would bring it up. */
const QUIET = 10_000;
const BETWEEN_REPORTS = 1000;
/** A service that is started before it has quite ended brings the app down. */
const TO_END = 1000;

let uploads = 0;
let isRunning = false;
let nextReport = 0;
let ending: ReturnType<typeof setTimeout> | undefined;
let stopWatching = () => {};
/** Ends what the service waits for. */
let settle = () => {};

let lastChange: Promise<unknown> = Promise.resolve();
/** One after the other: a report that came after the end would leave its notification behind. */
const inTurn = (change: () => Promise<unknown>) => {
  const changed = lastChange.then(change);
  lastChange = changed.catch(() => undefined);
  return changed;
};
const wait = (time: number) => new Promise((resolve) => setTimeout(resolve, time));

const show = async (asForegroundService: boolean, percent?: number) => {
  const channelId = await notifee.createChannel({
    id: 'fitness-app-uploads',
    name: 'Uploads',
    importance: AndroidImportance.LOW,
  });
  await notifee.displayNotification({
    id: ID,
    title: 'Uploading',
    android: {
      channelId,
      asForegroundService,
      foregroundServiceBehavior: AndroidForegroundServiceBehavior.DEFERRED,
      ongoing: true,
      onlyAlertOnce: true,
      smallIcon: 'notification_icon',
      color: build.barColor,
      pressAction: { id: 'default' },
      progress: percent === undefined ? { indeterminate: true } : { max: 100, current: percent },
    },
  });
};

/** Only an app in front may start a service. What has begun behind gets one when the user comes back. */
const start = () => {
  if (isRunning || appState.current !== 'active') return;
  isRunning = true;
  nextReport = Date.now() + QUIET;
  notifee.registerForegroundService(
    () =>
      new Promise((resolve) => {
        settle = resolve;
        if (!isRunning) resolve();
      }),
  );
  inTurn(() => show(true)).catch(() => {
    isRunning = false;
  });
};

const stop = async () => {
  clearTimeout(ending);
  if (!isRunning) return;
  isRunning = false;
  settle();
  const stopped = inTurn(() => notifee.stopForegroundService());
  inTurn(() => wait(TO_END));
  await stopped.catch(() => undefined);
};

const report = ({ sent, total }: UploadProgress) => {
  if (!isRunning || Date.now() < nextReport) return;
  nextReport = Date.now() + BETWEEN_REPORTS;
  // Without the permission for notifications the service runs all the same.
  inTurn(async () => isRunning && show(false, Math.floor((sent / total) * 100))).catch(() => undefined);
};

/** A service of the system's, with a notification that tells of it. */
export const keptRunning: KeptRunning = {
  begin() {
    clearTimeout(ending);
    uploads += 1;
    if (uploads === 1) stopWatching = appState.listen(start);
    start();
    return {
      report,
      end() {
        uploads -= 1;
        if (uploads) return;
        stopWatching();
        ending = setTimeout(stop, GAP);
      },
    };
  },
  expire() {
    isRunning = false;
    settle();
    inTurn(() => notifee.cancelDisplayedNotification(ID)).catch(() => undefined);
  },
  stop,
};
