import type { Press, Push, QuickAction } from '@/platform/notifications/types';
import { isIOS } from '../engine/world';
import { display, reportPress } from './androidNotifications';
import { EventEmitter } from './anything';
import { isInFront } from './appState';
import { cancel, dismiss, dismissAll, getScheduled, schedule, stand, watchSchedule } from './tray';

/* Push notifications from the sandbox's server, notifications that the app itself shows on an iPhone, and presses on both. */

const emitter = new EventEmitter();
const addListener = emitter.addListener.bind(emitter);

type Content = { title?: string; body?: string; data?: object; categoryIdentifier?: string };
type Notification = { date: number; request: { identifier: string; content: Content; trigger: object | null } };
/**
 * Describes a push notification in the library's format. An iPhone passes on the server's whole message, Android only its data
 * for the app.
 */
const describePush = ({ title, body, category, data }: Push): Notification => ({
  date: Date.now(),
  request: {
    identifier: crypto.randomUUID(),
    content: { title, body, ...(isIOS ? { categoryIdentifier: category } : { data }) },
    trigger: { type: 'push', payload: isIOS ? { aps: {}, ...data } : undefined },
  },
});
const respond = (notification: Notification, action = 'expo.modules.notifications.actions.DEFAULT', text?: string) => ({
  actionIdentifier: action,
  userText: text,
  notification,
});

/** The press that started the app. End-to-end tests put it into the page's address. */
const opening: Press | null = JSON.parse(new URLSearchParams(location.search).get('pressed') ?? 'null');
/** True for a press on a notification that the app itself showed. On Android, only those have quick actions. */
const isOwn = !isIOS && Boolean(opening?.action);
let response = opening && !isOwn ? respond(describePush(opening), opening.action, opening.text) : null;

/** The quick actions of an iPhone's notifications, by category. */
const categories = new Map<string, QuickAction[]>();
type Action = {
  identifier: string;
  buttonTitle: string;
  textInput?: { placeholder: string };
  options: { opensAppToForeground: boolean };
};
export const notificationCategories = {
  setNotificationCategoryAsync: async (category: string, actions: Action[]) => {
    const offered = actions.map(({ identifier, buttonTitle, textInput, options }) => ({
      id: identifier,
      title: buttonTitle,
      placeholder: textInput?.placeholder,
      opensApp: options.opensAppToForeground,
    }));
    categories.set(category, offered);
  },
};

const show = (notification: Notification) => {
  const { identifier, content } = notification.request;
  stand(identifier, content, categories.get(content.categoryIdentifier ?? '') ?? [], (action, text) => {
    response = respond(notification, action, text);
    emitter.emit('onDidReceiveNotificationResponse', response);
  });
};
/** The notifications for which the app hasn't decided yet whether to show them. */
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
export const notificationPresenter = {
  dismissNotificationAsync: dismiss,
  dismissAllNotificationsAsync: dismissAll,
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
  // Android starts the app's background task for all notifications that it doesn't show by itself, an iPhone only for silent
  // ones.
  if (taskName && (!isSeen || (!isIOS && isInFront()))) {
    const message = { data: { ...data, categoryId: category }, notification: isSeen ? { title, body } : null };
    emitter.emit(WORK, { data: message, error: null, executionInfo: { taskName, eventId: crypto.randomUUID() } });
  }
  if (isSeen) present(describePush(push));
};

/** The storage key for the push token, which stays the same after a restart. */
const TOKEN = 'quillmoor.pushToken';
let line: WebSocket | undefined;
const reportToken = (token: string) => {
  sessionStorage.setItem(TOKEN, token);
  emitter.emit('onDevicePushToken', { devicePushToken: token });
};
const hearPushes = async (token: string) => {
  if (line) return;
  const opened = new WebSocket(`${location.origin.replace(/^http/, 'ws')}/_pushes?token=${token}`);
  opened.onmessage = ({ data }) => {
    const message: Push | { token: string } = JSON.parse(data);
    if ('token' in message) reportToken(message.token);
    else receive(message);
  };
  line = opened;
  // Waits for the connection, so that the app doesn't miss notifications that the server sends as soon as it knows the token.
  await new Promise((resolve) => {
    opened.onopen = opened.onerror = resolve;
  });
};
export const pushTokens = {
  addListener,
  getDevicePushTokenAsync: async () => {
    const token = sessionStorage.getItem(TOKEN) ?? crypto.randomUUID();
    await hearPushes(token);
    reportToken(token);
    return token;
  },
  unregisterForNotificationsAsync: async () => {
    sessionStorage.removeItem(TOKEN);
    line?.close();
    line = undefined;
  },
};

export const iosScheduler = {
  scheduleNotificationAsync: async (id: string, content: Content, trigger?: { timestamp: number }) => {
    const date = trigger?.timestamp ?? Date.now();
    const notification = { date, request: { identifier: id, content, trigger: null } };
    if (!trigger) present(notification);
    else if (date <= Date.now()) throw new Error('time interval must be greater than 0');
    else await schedule({ id, title: content.title, data: content.data, date, notification });
    return id;
  },
  cancelScheduledNotificationAsync: cancel,
  getAllScheduledNotificationsAsync: async () => getScheduled().map(({ request }: Notification) => request),
};

/** Starts to report notifications and presses to the app. */
export const startNotifications = () => {
  // The phone receives push notifications even if the app hasn't asked for the token again.
  const token = sessionStorage.getItem(TOKEN);
  if (token) hearPushes(token);
  // Late notifications are shown without asking the app, because it wasn't running when they were due.
  if (isIOS) watchSchedule((notification, isLate) => (isLate ? show : present)(notification));
  else watchSchedule(display);
  if (isOwn && opening)
    reportPress({ data: { json: JSON.stringify(opening.data) } }, opening.action, opening.text, true);
};
