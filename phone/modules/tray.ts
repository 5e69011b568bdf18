import { showBanner } from '@/platform/notifications/banner';
import type { QuickAction } from '@/platform/notifications/types';
import { isIOS } from '../engine/world';
import { changeState, isInFront } from './appState';
import { isGiven } from './permissions';
import { readOwn, writeOwn } from './storage';

/* The notifications that the phone shows, and scheduled ones, which also appear if the app has been closed in the meantime. */

/** The functions that remove the shown notifications, by id. A new notification replaces an old one with the same id. */
const standing = new Map<string, () => void>();
export const dismiss = async (id: string) => standing.get(id)?.();
export const dismissAll = async () => {
  for (const remove of standing.values()) remove();
  standing.clear();
};

type Texts = { title?: string | null; body?: string | null; picture?: string };
type PressListener = (action?: string, text?: string) => void;
/**
 * Shows a notification. A press brings the app to the foreground, except for quick actions that the app handles in the
 * background.
 */
export const stand = (id: string, { title, body, picture }: Texts, actions: QuickAction[], onPress: PressListener) => {
  if (!isGiven('ExpoNotificationPermissionsModule.Permissions')) return;
  dismiss(id);
  const press: PressListener = (name, text) => {
    onPress(name, text);
    const opensApp = !name || actions.find((action) => action.id === name)?.opensApp;
    if (opensApp && !isInFront()) changeState('active');
  };
  standing.set(id, showBanner({ title: title ?? '', body: body ?? '', picture }, actions, press));
};

/** A scheduled notification. `notification` has the format of the system's library. */
type Scheduled<Notification> = {
  id: string;
  title?: string;
  data?: object;
  date: number;
  notification: Notification;
};
let scheduled: Scheduled<any>[] = readOwn('Schedule', []);
const keep = (next: typeof scheduled) => {
  scheduled = next;
  writeOwn('Schedule', next);
};
export const getScheduled = () => scheduled.map(({ notification }) => notification);
export const cancel = async (id: string) => keep(scheduled.filter((one) => one.id !== id));
/** The maximum number of scheduled notifications. An iPhone keeps only the last 64. */
const MOST = isIOS ? 64 : 500;
export const schedule = async (one: Scheduled<object>) =>
  keep([...scheduled.filter(({ id }) => id !== one.id), one].slice(-MOST));

const started = Date.now();
/** Shows scheduled notifications when they are due. Those that were due while the app was closed appear at the start. */
export const watchSchedule = (show: (notification: any, isLate: boolean) => void) => {
  const showDue = () => {
    const due = scheduled.filter(({ date }) => date <= Date.now());
    if (!due.length) return;
    keep(scheduled.filter((one) => !due.includes(one)));
    for (const { notification, date } of due) show(notification, date < started);
  };
  showDue();
  setInterval(showDue, 1000);
};

/** For end-to-end tests, which also use this name in the app's browser build. */
Object.assign(window, {
  quillmoorNotifications: {
    getScheduled: async () => scheduled,
    schedule: (one: Scheduled<object>, date: Date) => schedule({ ...one, date: date.getTime() }),
  },
});
