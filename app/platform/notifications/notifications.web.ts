import { sandbox } from '@/platform/sandbox/sandbox';
import { localData } from './localData';
import { tray } from './tray';
import type { LocalNotification, Notifications } from './types';

/** Browsers can't show anything for a page that is closed, so the schedule lasts as long as the page. */
const scheduled = new Map<string, LocalNotification & { date: number }>();

/** A timer that is set for more than 24 days goes off at once. */
const LONGEST_WAIT = 24 * 60 * 60 * 1000;
let timer: ReturnType<typeof setTimeout> | undefined;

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
    tray.show(notification);
  }
  waitForNext();
};

export const notifications: Notifications = {
  show: async (notification) => tray.show(notification),
  async schedule(notification, date) {
    scheduled.set(notification.id, { ...notification, data: localData(notification), date: date.getTime() });
    waitForNext();
  },
  async cancel(id) {
    scheduled.delete(id);
    waitForNext();
  },
  clear: async () => tray.clear(),
  getScheduled: async () => [...scheduled.values()],
  async setQuickActions(category, actions) {
    tray.setQuickActions(category, actions);
  },
  async setBadgeCount(count) {
    // Only an installed page has an icon.
    await navigator.setAppBadge?.(count).catch(() => undefined);
  },
};

/** For whoever looks into the browser's console, and for the journeys. */
if (sandbox) Object.assign(globalThis, { quillmoorNotifications: notifications });
