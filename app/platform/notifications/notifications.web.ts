import { sandbox } from '@/platform/sandbox/sandbox';
import { localData } from './localData';
import { tray } from './tray';
import type { LocalNotification, Notifications } from './types';

/** The scheduled notifications. They last as long as the page, because browsers can't show any for a closed page. */
const scheduled = new Map<string, LocalNotification & { date: number }>();

/** In milliseconds. A timer of more than 24 days would fire at once, so the wait is split into days. */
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
  needPermission: false,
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
    // Only an installed page has an icon for the badge.
    await navigator.setAppBadge?.(count).catch(() => undefined);
  },
};

/** Lets developers in the browser's console and end-to-end tests use the notifications. */
if (sandbox) Object.assign(globalThis, { quillmoorNotifications: notifications });
