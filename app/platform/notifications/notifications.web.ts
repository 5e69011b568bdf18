import { sandbox } from '@/platform/sandbox/sandbox';
import { showBanner } from './banner';
import { localData } from './localData';
import type { LocalNotification, Notifications } from './types';

/** Browsers can't show anything for a page that is closed, so the schedule lasts as long as the page. */
const scheduled = new Map<string, LocalNotification & { date: number }>();

/** A timer that is set for more than 24 days goes off at once. */
const LONGEST_WAIT = 24 * 60 * 60 * 1000;
let timer: ReturnType<typeof setTimeout> | undefined;

const show = ({ title, body }: LocalNotification) => {
  if (globalThis.Notification?.permission !== 'granted') return showBanner(title, body);
  try {
    new Notification(title, { body });
  } catch {
    // Browsers of Android phones have the class, and refuse to make one.
    showBanner(title, body);
  }
};

const waitForNext = () => {
  clearTimeout(timer);
  if (!scheduled.size) return;
  const next = Math.min(...[...scheduled.values()].map(({ date }) => date));
  timer = setTimeout(showDue, Math.min(next - Date.now(), LONGEST_WAIT));
};

const showDue = () => {
  for (const notification of scheduled.values()) {
    if (notification.date > Date.now()) continue;
    scheduled.delete(notification.id);
    show(notification);
  }
  waitForNext();
};

export const notifications: Notifications = {
  async schedule(notification, date) {
    scheduled.set(notification.id, { ...notification, data: localData(notification), date: date.getTime() });
    waitForNext();
  },
  async cancel(id) {
    scheduled.delete(id);
    waitForNext();
  },
  getScheduled: async () => [...scheduled.values()],
};

/** For whoever looks into the browser's console, and for the journeys. */
if (sandbox) Object.assign(globalThis, { quillmoorNotifications: notifications });
