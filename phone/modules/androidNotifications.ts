import { call, emit } from '../engine/engine';
import { isInFront } from './appState';
import { cancel, dismiss, dismissAll, getScheduled, schedule, stand } from './tray';

/* Notifications that the app itself shows on Android. */

type Notification = {
  id: string;
  title: string;
  body: string;
  data: { json: string };
  android?: {
    /** True for a notification about work in progress, such as an upload. */
    ongoing?: boolean;
    actions?: {
      title: string;
      pressAction: { id: string; launchActivity?: string };
      input?: { placeholder?: string };
    }[];
    style?: { picture?: string };
  };
};

const EVENT = 'app.notifee.notification-event';
const PRESS = 1;
const ACTION_PRESS = 2;
let lastTask = 0;
/** Reports a press on a notification. An app in the background gets it as a background task. */
export const reportPress = (
  notification: Partial<Notification>,
  action?: string,
  input?: string,
  headless = !isInFront(),
) => {
  const detail = { notification, pressAction: { id: action ?? 'default' }, input };
  const event = { type: action ? ACTION_PRESS : PRESS, detail, headless };
  if (!headless) return emit(EVENT, event);
  lastTask += 1;
  call('AppRegistry').startHeadlessTask(lastTask, EVENT, event);
};

/** The notification library sends its texts as HTML. */
const readText = (html: string) => new DOMParser().parseFromString(html, 'text/html').body.textContent;
export const display = (notification: Notification) => {
  const { id, title, body, android: { ongoing, actions = [], style } = {} } = notification;
  // Such a notification appears silently and without a banner.
  if (ongoing) return;
  const offered = actions.map(({ title, pressAction, input }) => ({
    id: pressAction.id,
    title,
    placeholder: input?.placeholder,
    opensApp: Boolean(pressAction.launchActivity),
  }));
  const texts = { title: readText(title), body: readText(body), picture: style?.picture };
  stand(id, texts, offered, (action, text) => reportPress(notification, action, text));
};

/** The kinds of notifications to remove: shown ones or scheduled ones. Any other number means both. */
const SHOWN = 1;
const LATER = 2;
export const androidNotifications = {
  displayNotification: async (notification: Notification) => display(notification),
  createTriggerNotification: (notification: Notification, { timestamp }: { timestamp: number }) => {
    const { id, title, data } = notification;
    return schedule({ id, title, data: JSON.parse(data.json), date: timestamp, notification });
  },
  cancelDisplayedNotifications: dismissAll,
  cancelAllNotificationsWithIds: async (ids: string[], kind: number) => {
    for (const id of ids) {
      if (kind !== LATER) await dismiss(id);
      if (kind !== SHOWN) await cancel(id);
    }
  },
  getTriggerNotifications: async () => getScheduled().map((notification) => ({ notification })),
};
