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

/** The library tells of this, but has no name for it. */
const SERVICE_TIMED_OUT = 9;

const quickActions = new Map<string, QuickAction[]>();

/** On Android the sound belongs to the channel, and the user can quiet one without the other. */
const channelFor = (sound?: string) =>
  notifee.createChannel({
    // The system puts pushes into the one without a sound of its own, whose id the build names.
    id: sound ? `fitness-app-${sound}` : 'fitness-app-channel-id',
    name: sound ? 'Timers' : 'Messages and reminders',
    // A channel without one is silent. Those in the app's package are named without their ending.
    sound: sound?.replace(/\.\w+$/, '') ?? 'default',
    importance: AndroidImportance.HIGH,
  });

const signs: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '\n': '<br>' };
/** The library takes texts for HTML. People write "<3", and reminders have several lines. */
const plain = (text: string) => text.replace(/[&<>\n]/g, (sign) => signs[sign]);

const toNotification = async (notification: LocalNotification): Promise<Notification> => {
  const { id, title, body, sound, data, category = '', picture } = notification;
  return {
    id,
    title: plain(title),
    body: plain(body),
    // As text it comes back as it was, whatever is in it.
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
      // Unfolded it shows the picture, or else the whole text. An empty one is refused.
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

/** The app's own are shown by one library; pushes, and those that the system shows of them, reach the app by another. */
export const notifications: Notifications = {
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

/** Reports presses of the app's own notifications, also the one that started the app. */
export const followOwn = (onPress: PushListeners['onPress']) => {
  const hear = async ({ type, detail: { notification, pressAction, input } }: Event) => {
    if (Number(type) === SERVICE_TIMED_OUT) return keptRunning.expire();
    const data = dataOf(notification);
    if (!data || (type !== EventType.PRESS && type !== EventType.ACTION_PRESS)) return;
    // One that was answered stays until the app takes it away.
    await notifee.cancelDisplayedNotification(notification?.id ?? '').catch(() => undefined);
    await onPress({ action: type === EventType.ACTION_PRESS ? pressAction?.id : undefined, text: input, data });
  };
  notifee.onBackgroundEvent(hear);
  notifee.onForegroundEvent(hear);
  // Pushes need it before the app has shown anything.
  channelFor().catch(() => undefined);
};
