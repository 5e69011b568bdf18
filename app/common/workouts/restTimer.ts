import { formatTime } from '@/common/dates/timeHelpers';
import { crashLogger } from '@/core/errors/crashLogger';
import { strings } from '@/core/strings/strings';
import { notifications } from '@/platform/notifications/notifications';

const title = 'Reminder';
const message = 'Time is up!';

/**
 * Each workout stores the id of its alarm under a key with this prefix. The app needs it after a restart, to cancel the alarm.
 */
export const REST_ALARM = 'workoutTimerId';

/** Schedules a notification for the end of the rest, which also appears while the app is in the background. Returns its id. */
export const createTimerPush = (seconds: number) => {
  const id = String(1 + Math.floor(Math.random() * 10_000_000));
  const data = { action: 'workoutTimer.open', title, message };
  notifications
    .schedule({ id, title, body: message, sound: 'timer.wav', data }, new Date(Date.now() + seconds * 1000))
    .catch(crashLogger.recordError);
  return id;
};

export const killTimerPush = (id: string) => notifications.cancel(id);

/** The value of the menu's stopwatch option. */
export const STOPWATCH = -1;

const toChoice = (seconds: number) => ({ text: formatTime(seconds, true), value: seconds });

/** The sections of the timer menu: the recent times, the stopwatch, and every fifth second up to five minutes. */
export const populateTimerMenuData = (recent: readonly { key: string | number }[]) => [
  recent.map(({ key }) => toChoice(Number(key))),
  [{ text: strings.workoutControls.startStopwatch, value: STOPWATCH }],
  Array.from({ length: 60 }, (_, index) => toChoice((index + 1) * 5)),
];
