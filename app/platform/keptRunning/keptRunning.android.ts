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
/** What the system is told of each kind of work. There is one service for all that goes on. */
const types = {
  upload: AndroidForegroundServiceType.FOREGROUND_SERVICE_TYPE_DATA_SYNC,
  call: AndroidForegroundServiceType.FOREGROUND_SERVICE_TYPE_MICROPHONE,
};
type Work = keyof typeof types;
/** Milliseconds that the next of several files has to follow: from the background no service can be started. */
const GAP = 5000;
/** Android shows the notification of a service only once it has run for so long. An earlier report would bring it up. */
const QUIET = 10_000;
const BETWEEN_REPORTS = 1000;
/** A service that is started before it has quite ended brings the app down. */
const TO_END = 1000;

const work: Work[] = [];
/** The kinds that the service runs for. It doesn't run without any. */
let served: Work[] = [];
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

/** Only an app in front may start a service. What has begun behind gets one when the user comes back. */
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
    // A microphone that is asked for behind another app brings this one down.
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
  // Without the permission for notifications the service runs all the same.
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

/** A service of the system's, with a notification that tells of it. */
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
