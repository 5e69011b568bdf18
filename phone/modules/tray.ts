import { showBanner } from '@/platform/notifications/banner';
import type { QuickAction } from '@/platform/notifications/types';
import { isIOS } from '../engine/world';
import { isInFront, tellState } from './appState';
import { isGiven } from './permissions';
import { readOwn, writeOwn } from './storage';

/* The notifications that stand on the phone, and those that it is to show later, also when the app has ended by then. */

/** What takes each away, by its id. Another one with the same id takes its place. */
const standing = new Map<string, () => void>();
export const dismiss = async (id: string) => standing.get(id)?.();
export const dismissAll = async () => {
  for (const remove of standing.values()) remove();
  standing.clear();
};

type Texts = { title?: string | null; body?: string | null; picture?: string };
type Tell = (action?: string, text?: string) => void;
/** A press brings the app to the front, unless it is one that the app answers where it is. */
export const stand = (id: string, { title, body, picture }: Texts, actions: QuickAction[], tell: Tell) => {
  if (!isGiven('ExpoNotificationPermissionsModule.Permissions')) return;
  dismiss(id);
  const press: Tell = (name, text) => {
    tell(name, text);
    const opensApp = !name || actions.find((action) => action.id === name)?.opensApp;
    if (opensApp && !isInFront()) tellState('active');
  };
  standing.set(id, showBanner({ title: title ?? '', body: body ?? '', picture }, actions, press));
};

/** In the words of the library that the system has for it. */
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
/** An iPhone keeps the last ones only. */
const MOST = isIOS ? 64 : 500;
export const schedule = async (one: Scheduled<object>) =>
  keep([...scheduled.filter(({ id }) => id !== one.id), one].slice(-MOST));

const started = Date.now();
/** Those whose time came while the app was closed stand there when it starts. */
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

/** For the journeys, under the name that it has in the browser's build. */
Object.assign(window, {
  quillmoorNotifications: {
    getScheduled: async () => scheduled,
    schedule: (one: Scheduled<object>, date: Date) => schedule({ ...one, date: date.getTime() }),
  },
});
