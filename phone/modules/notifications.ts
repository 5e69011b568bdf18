import { showBanner } from '@/platform/notifications/banner';
import type { Push } from '@/platform/notifications/types';
import { emit } from '../engine/engine';
import { isIOS } from '../engine/world';
import { EventEmitter } from './anything';
import { isInFront } from './appState';

/* Notifications: what the sandbox's server sends, what the app has the phone show, and what is pressed of both. */

const emitter = new EventEmitter();
const addListener = emitter.addListener.bind(emitter);

type Notification = {
  date: number;
  request: { identifier: string; content: { title?: string; body?: string; data?: object }; trigger: object | null };
};
/** An iPhone hands on what the server sent, Android only what it sent for the app. */
const describePush = ({ title, body, data }: Push): Notification => ({
  date: Date.now(),
  request: {
    identifier: crypto.randomUUID(),
    content: { title, body, ...(!isIOS && { data }) },
    trigger: { type: 'push', payload: isIOS ? { aps: {}, ...data } : undefined },
  },
});
const respond = (notification: Notification, action = 'expo.modules.notifications.actions.DEFAULT', text?: string) => ({
  actionIdentifier: action,
  userText: text,
  notification,
});

/** One that was pressed while the app didn't run stands in the page's address. */
const pressed = new URLSearchParams(location.search).get('pressed');
const openWith = ({ action, text, data }: { action?: string; text?: string; data: Push['data'] }) =>
  respond(describePush({ data }), action, text);
let response = pressed ? openWith(JSON.parse(pressed)) : null;

const show = (notification: Notification) => {
  const { title = '', body = '' } = notification.request.content;
  showBanner({ title, body }, [], () => {
    response = respond(notification);
    emitter.emit('onDidReceiveNotificationResponse', response);
  });
};
/** Those of which the app is asked whether they are to be seen. */
const asked = new Map<string, Notification>();
const present = (notification: Notification) => {
  if (!isInFront()) return show(notification);
  const id = notification.request.identifier;
  asked.set(id, notification);
  emitter.emit('onDidReceiveNotification', notification);
  emitter.emit('onHandleNotification', { id, notification });
};
export const notificationHandler = {
  addListener,
  handleNotificationAsync: async (id: string, { shouldShowBanner }: { shouldShowBanner: boolean }) => {
    const notification = asked.get(id);
    asked.delete(id);
    if (notification && shouldShowBanner) show(notification);
  },
};
export const notificationsEmitter = {
  addListener,
  getLastNotificationResponse: () => response,
  clearLastNotificationResponse: () => {
    response = null;
  },
};

const WORK = 'TaskManager.executeTask';
export const taskManager = { addListener, EVENT_NAME: WORK };
let taskName: string | undefined;
export const pushTasks = {
  registerTaskAsync: async (name: string) => {
    taskName = name;
  },
};

const receive = (push: Push) => {
  const { title, body, category, data } = push;
  const isSeen = Boolean(title || body);
  // Android has the app work on all that it doesn't show by itself, an iPhone on what nobody is to see.
  if (taskName && (!isSeen || (!isIOS && isInFront()))) {
    const message = { data: { ...data, categoryId: category }, notification: isSeen ? { title, body } : null };
    emitter.emit(WORK, { data: message, error: null, executionInfo: { taskName, eventId: crypto.randomUUID() } });
  }
  if (isSeen) present(describePush(push));
};

/** The same after a new start. */
const TOKEN = 'quillmoor.pushToken';
let line: WebSocket | undefined;
const tellToken = (token: string) => {
  sessionStorage.setItem(TOKEN, token);
  emitter.emit('onDevicePushToken', { devicePushToken: token });
};
export const pushTokens = {
  addListener,
  getDevicePushTokenAsync: async () => {
    const token = sessionStorage.getItem(TOKEN) ?? crypto.randomUUID();
    line ??= new WebSocket(`${location.origin.replace(/^http/, 'ws')}/_pushes?token=${token}`);
    line.onmessage = ({ data }) => {
      const told: Push | { token: string } = JSON.parse(data);
      if ('token' in told) tellToken(told.token);
      else receive(told);
    };
    tellToken(token);
    return token;
  },
  unregisterForNotificationsAsync: async () => {
    line?.close();
    line = undefined;
  },
};

/** What the phone is to show later. Each system's library has its own words for it. */
type Scheduled = { id: string; title: string; data: object; date: number };
const scheduled = new Map<string, Scheduled>();
const cancel = async (id: string) => void scheduled.delete(id);

type Content = { title: string; body: string; data: object };
export const iosScheduler = {
  scheduleNotificationAsync: async (id: string, content: Content, trigger?: { timestamp: number }) => {
    if (trigger) scheduled.set(id, { id, title: content.title, data: content.data, date: trigger.timestamp });
    else present({ date: Date.now(), request: { identifier: id, content, trigger: null } });
    return id;
  },
  cancelScheduledNotificationAsync: cancel,
  getAllScheduledNotificationsAsync: async () =>
    [...scheduled.values()].map(({ id, ...content }) => ({ identifier: id, content, trigger: null })),
};

type OwnNotification = {
  id: string;
  title: string;
  body: string;
  data: { json: string };
  /** Of what goes on, such as an upload. */
  android?: { ongoing?: boolean };
};
/** What is to be shown comes as HTML. */
const readText = (html: string) => new DOMParser().parseFromString(html, 'text/html').body.textContent;
const PRESS = 1;
/** Those that stand on the screen already. */
const SHOWN = 1;
export const androidNotifications = {
  displayNotification: async (notification: OwnNotification) => {
    // It comes quietly, and lies over nothing.
    if (notification.android?.ongoing) return;
    const detail = { notification, pressAction: { id: 'default' } };
    const press = () => emit('app.notifee.notification-event', { type: PRESS, detail, headless: false });
    showBanner({ title: readText(notification.title), body: readText(notification.body) }, [], press);
  },
  createTriggerNotification: async ({ id, title, data }: OwnNotification, { timestamp }: { timestamp: number }) =>
    void scheduled.set(id, { id, title, data: JSON.parse(data.json), date: timestamp }),
  cancelAllNotificationsWithIds: async (ids: string[], kind: number) => {
    if (kind !== SHOWN) for (const id of ids) scheduled.delete(id);
  },
  getTriggerNotifications: async () =>
    [...scheduled.values()].map(({ id, title, data }) => ({
      notification: { id, title, data: { json: JSON.stringify(data) } },
    })),
};

/** For the journeys, under the name that it has in the browser's build. */
Object.assign(window, { quillmoorNotifications: { getScheduled: async () => [...scheduled.values()] } });
