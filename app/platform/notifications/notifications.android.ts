import { setBadgeCountAsync } from 'expo-notifications';
import notifee, {
  AndroidImportance,
  AndroidStyle,
  type Event,
  EventType,
  type Notification,
  TriggerType,
} from 'react-native-notify-kit';
import { build } from '@/platform/build/build';
import { keptRunning } from '@/platform/keptRunning/keptRunning';
import { localData } from './localData';
import type { LocalNotification, Notifications, PushListeners, QuickAction } from './types';

/** The library sends this event type, but has no name for it. */
const SERVICE_TIMED_OUT = 9;

const quickActions = new Map<string, QuickAction[]>();

/**
 * Creates the notification channel for a sound. Android groups notifications into channels. All notifications of a channel have
 * the same sound, and users can mute each channel.
 */
const channelFor = (sound?: string) =>
  notifee.createChannel({
    // Push notifications use the channel with the default sound. Its id must be the same as in the build configuration.
    id: sound ? `fitness-app-${sound}` : 'fitness-app-channel-id',
    name: sound ? 'Timers' : 'Messages and reminders',
    // A channel without a sound is silent. Sound files of the app are named without their extension.
    sound: sound?.replace(/\.\w+$/, '') ?? 'default',
    importance: AndroidImportance.HIGH,
  });

const signs: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '\n': '<br>' };
/** Escapes a text, because the library reads it as HTML. People write "<3", and reminders have several lines. */
const plain = (text: string) => text.replace(/[&<>\n]/g, (sign) => signs[sign]);

const toNotification = async (notification: LocalNotification): Promise<Notification> => {
  const { id, title, body, sound, data, category = '', picture } = notification;
  return {
    id,
    title: plain(title),
    body: plain(body),
    // Pass the data as JSON, so that the app gets it back unchanged after a press on the notification.
    data: { json: JSON.stringify(data) },
    android: {
      channelId: await channelFor(sound),
      smallIcon: 'notification_icon',
      color: build.barColor,
      pressAction: { id: 'default' },
      actions: quickActions.get(category)?.map(({ id, title, placeholder, opensApp }) => ({
        title,
        pressAction: { id, launchActivity: opensApp ? 'default' : undefined },
        input: placeholder === undefined ? undefined : { placeholder },
      })),
      // The expanded notification shows the picture, or else the whole text. The library rejects an empty text.
      style: picture
        ? { type: AndroidStyle.BIGPICTURE, picture, largeIcon: null }
        : (body && { type: AndroidStyle.BIGTEXT, text: plain(body) }) || undefined,
      ...(picture && { largeIcon: picture }),
    },
  };
};

const dataOf = (notification?: Notification): LocalNotification['data'] | undefined => {
  const json = notification?.data?.json;
  return typeof json === 'string' ? JSON.parse(json) : undefined;
};

/**
 * This library shows the notifications that the app itself creates. Push notifications reach the app through another
 * library.
 */
export const notifications: Notifications = {
  needPermission: true,
  async show(notification) {
    await notifee.displayNotification(await toNotification(notification));
  },
  async schedule(notification, date) {
    const content = await toNotification({ ...notification, data: localData(notification) });
    await notifee.createTriggerNotification(content, { type: TriggerType.TIMESTAMP, timestamp: date.getTime() });
  },
  cancel: (id) => notifee.cancelTriggerNotification(id),
  clear: () => notifee.cancelDisplayedNotifications(),
  async getScheduled() {
    const scheduled = await notifee.getTriggerNotifications();
    return scheduled.map(({ notification }) => ({ id: notification.id ?? '', data: dataOf(notification) ?? {} }));
  },
  async setQuickActions(category, actions) {
    quickActions.set(category, actions);
  },
  async setBadgeCount(count) {
    await setBadgeCountAsync(count).catch(() => undefined);
  },
};

/** Reports presses on the app's own notifications, also the press that started the app. */
export const followOwn = (onPress: PushListeners['onPress']) => {
  const hear = async ({ type, detail: { notification, pressAction, input } }: Event) => {
    if (Number(type) === SERVICE_TIMED_OUT) return keptRunning.expire();
    const data = dataOf(notification);
    if (!data || (type !== EventType.PRESS && type !== EventType.ACTION_PRESS)) return;
    // After a reply, the notification stays until the app removes it.
    await notifee.cancelDisplayedNotification(notification?.id ?? '').catch(() => undefined);
    await onPress({ action: type === EventType.ACTION_PRESS ? pressAction?.id : undefined, text: input, data });
  };
  notifee.onBackgroundEvent(hear);
  notifee.onForegroundEvent(hear);
  // Creates the notification channel for push notifications now, because they may arrive before the app has shown a
  // notification itself.
  channelFor().catch(() => undefined);
};
