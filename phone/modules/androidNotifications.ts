import { call, emit } from '../engine/engine';
import { isInFront } from './appState';
import { cancel, dismiss, dismissAll, getScheduled, schedule, stand } from './tray';

/* What the app itself has an Android phone show. */

type Notification = {
  id: string;
  title: string;
  body: string;
  data: { json: string };
  android?: {
    /** Of what goes on, such as an upload. */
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
/** An app that isn't in front hears of it as work. */
export const tellPress = (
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

/** What is to be shown comes as HTML. */
const readText = (html: string) => new DOMParser().parseFromString(html, 'text/html').body.textContent;
export const display = (notification: Notification) => {
  const { id, title, body, android: { ongoing, actions = [], style } = {} } = notification;
  // It comes quietly, and lies over nothing.
  if (ongoing) return;
  const offered = actions.map(({ title, pressAction, input }) => ({
    id: pressAction.id,
    title,
    placeholder: input?.placeholder,
    opensApp: Boolean(pressAction.launchActivity),
  }));
  const texts = { title: readText(title), body: readText(body), picture: style?.picture };
  stand(id, texts, offered, (action, text) => tellPress(notification, action, text));
};

/** Which ones are to go. Any other number means both. */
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
