import { isIOS } from '../engine/world';

/* Notifications. None comes here while the app runs. */

/** One that was pressed while the app didn't run stands in the page's address. */
type Press = { action?: string; text?: string; data: Record<string, unknown> };

const pressed = new URLSearchParams(location.search).get('pressed');
const describe = ({ action = 'expo.modules.notifications.actions.DEFAULT', text, data }: Press) => ({
  actionIdentifier: action,
  userText: text,
  notification: {
    date: 0,
    // An iPhone hands on what the server sent, Android only what it sent for the app.
    request: {
      identifier: 'pressed',
      content: isIOS ? {} : { data },
      trigger: { type: 'push', payload: isIOS ? { aps: {}, ...data } : undefined },
    },
  },
});
let response = pressed && describe(JSON.parse(pressed));

export const pushTokens = { getDevicePushTokenAsync: async () => crypto.randomUUID() };
export const openingPress = {
  getLastNotificationResponse: () => response,
  clearLastNotificationResponse: () => {
    response = null;
  },
};

/** What the phone is to show later. Each system's library has its own words for it. */
type Scheduled = { id: string; title: string; data: object; date: number };
const scheduled = new Map<string, Scheduled>();
const cancel = async (id: string) => void scheduled.delete(id);

type Content = { title: string; data: object };
export const iosScheduler = {
  scheduleNotificationAsync: async (id: string, { title, data }: Content, trigger?: { timestamp: number }) => {
    if (trigger) scheduled.set(id, { id, title, data, date: trigger.timestamp });
    return id;
  },
  cancelScheduledNotificationAsync: cancel,
  getAllScheduledNotificationsAsync: async () =>
    [...scheduled.values()].map(({ id, ...content }) => ({ identifier: id, content, trigger: null })),
};

type Notification = { id: string; title: string; data: { json: string } };
export const androidScheduler = {
  createTriggerNotification: async ({ id, title, data }: Notification, { timestamp }: { timestamp: number }) =>
    void scheduled.set(id, { id, title, data: JSON.parse(data.json), date: timestamp }),
  cancelTriggerNotification: cancel,
  getTriggerNotifications: async () =>
    [...scheduled.values()].map(({ id, title, data }) => ({
      notification: { id, title, data: { json: JSON.stringify(data) } },
    })),
};

/** For the journeys, under the name that it has in the browser's build. */
Object.assign(window, { quillmoorNotifications: { getScheduled: async () => [...scheduled.values()] } });
