import { formatTime } from '@/common/dates/timeHelpers';
import { crashLogger } from '@/core/errors/crashLogger';
import { strings } from '@/core/strings/strings';
import { notifications } from '@/platform/notifications/notifications';

const title = 'Reminder';
const message = 'Time is up!';

/** Under names that begin so, each workout keeps the id of its alarm, to cancel it when the app was closed meanwhile. */
export const REST_ALARM = 'workoutTimerId';

/** Lets the phone ring when the rest is over, also while the app sleeps. Gives the alarm's id. */
export const createTimerPush = (seconds: number) => {
  const id = String(1 + Math.floor(Math.random() * 10_000_000));
  const data = { action: 'workoutTimer.open', title, message };
  notifications
    .schedule({ id, title, body: message, sound: 'timer.wav', data }, new Date(Date.now() + seconds * 1000))
    .catch(crashLogger.recordError);
  return id;
};

export const killTimerPush = (id: string) => notifications.cancel(id);

/** What stands for a watch that counts up. */
export const STOPWATCH = -1;

const toChoice = (seconds: number) => ({ text: formatTime(seconds, true), value: seconds });

/** The times that can be set, in sections: those used last, the stopwatch, and every fifth second up to five minutes. */
export const populateTimerMenuData = (recent: readonly { key: string | number }[]) => [
  recent.map(({ key }) => toChoice(Number(key))),
  [{ text: strings.workoutControls.startStopwatch, value: STOPWATCH }],
  Array.from({ length: 60 }, (_, index) => toChoice((index + 1) * 5)),
];
