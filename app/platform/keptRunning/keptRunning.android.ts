import notifee, {
  AndroidForegroundServiceBehavior,
  AndroidForegroundServiceType,
  AndroidImportance,
} from 'react-native-notify-kit';
import { appState } from '@/platform/appState/appState';
import { build } from '@/platform/build/build';
import type { UploadProgress } from '@/platform/uploader/types';
import type { KeptRunning } from './types';

const ID = 'uploads';
/** The Android service type for each kind of work. One service runs for all current work. */
const types = {
  upload: AndroidForegroundServiceType.FOREGROUND_SERVICE_TYPE_DATA_SYNC,
  call: AndroidForegroundServiceType.FOREGROUND_SERVICE_TYPE_MICROPHONE,
};
type Work = keyof typeof types;
/** In milliseconds. The service waits this long for another upload, because no service can be started from the background. */
const GAP = 5000;
/**
 * In milliseconds. Android shows the notification of a service only after this time. An earlier progress report would show it
 * at once.
 */
const QUIET = 10_000;
const BETWEEN_REPORTS = 1000;
/** In milliseconds. The app crashes if a service is started before the last one has completely stopped. */
const TO_END = 1000;

const work: Work[] = [];
/** The kinds of work that the service runs for. Empty while it isn't running. */
let served: Work[] = [];
let nextReport = 0;
let ending: ReturnType<typeof setTimeout> | undefined;
let stopWatching = () => {};
/** Resolves the promise that the running service waits for. */
let settle = () => {};

let lastChange: Promise<unknown> = Promise.resolve();
/**
 * Runs changes one after the other: a progress report that is sent after the service has ended would leave a notification on the
 * phone.
 */
const inTurn = (change: () => Promise<unknown>) => {
  const changed = lastChange.then(change);
  lastChange = changed.catch(() => undefined);
  return changed;
};
const isInCall = () => work.includes('call');
const wait = (time: number) => new Promise((resolve) => setTimeout(resolve, time));

const show = async (serviceFor?: Work[], percent?: number) => {
  const channelId = await notifee.createChannel({
    id: 'fitness-app-uploads',
    name: 'Uploads and calls',
    importance: AndroidImportance.LOW,
  });
  await notifee.displayNotification({
    id: ID,
    title: isInCall() ? 'Video call' : 'Uploading',
    android: {
      channelId,
      asForegroundService: !!serviceFor,
      foregroundServiceTypes: serviceFor?.map((kind) => types[kind]),
      foregroundServiceBehavior: AndroidForegroundServiceBehavior.DEFERRED,
      ongoing: true,
      onlyAlertOnce: true,
      smallIcon: 'notification_icon',
      color: build.barColor,
      pressAction: { id: 'default' },
      ...(!isInCall() && {
        progress: percent === undefined ? { indeterminate: true } : { max: 100, current: percent },
      }),
    },
  });
};

/**
 * Starts or changes the service. Only an app in the foreground may do that, so work that begins in the background gets a
 * service when the user comes back.
 */
const start = () => {
  const wanted = [...new Set(work)].sort();
  if (`${wanted}` === `${served}` || appState.current !== 'active') return;
  const before = served;
  served = wanted;
  nextReport = Date.now() + QUIET;
  notifee.registerForegroundService(
    () =>
      new Promise((resolve) => {
        settle = resolve;
        if (!served.length) resolve();
      }),
  );
  inTurn(async () => {
    // Android crashes an app that asks for the microphone in the background.
    if (appState.current !== 'active') throw new Error('The user has left');
    await show(wanted);
  }).catch(() => {
    if (served === wanted) served = before;
  });
};

const stop = async () => {
  clearTimeout(ending);
  if (!served.length) return;
  served = [];
  settle();
  const stopped = inTurn(() => notifee.stopForegroundService());
  inTurn(() => wait(TO_END));
  await stopped.catch(() => undefined);
};

const report = ({ sent, total }: UploadProgress) => {
  if (!served.length || isInCall() || Date.now() < nextReport) return;
  nextReport = Date.now() + BETWEEN_REPORTS;
  // Ignore errors: without the permission for notifications the progress can't be shown, but the service still runs.
  inTurn(async () => served.length && show(undefined, Math.floor((sent / total) * 100))).catch(() => undefined);
};

const begin = (kind: Work) => {
  clearTimeout(ending);
  if (!work.length) stopWatching = appState.listen(start);
  work.push(kind);
  start();
  return () => {
    work.splice(work.indexOf(kind), 1);
    if (work.length) return start();
    stopWatching();
    ending = setTimeout(stop, kind === 'upload' ? GAP : 0);
  };
};

/** Keeps the app running with an Android foreground service and its notification. */
export const keptRunning: KeptRunning = {
  begin: () => ({ report, end: begin('upload') }),
  beginCall: () => begin('call'),
  expire() {
    served = [];
    settle();
    inTurn(() => notifee.cancelDisplayedNotification(ID)).catch(() => undefined);
  },
  stop,
};
