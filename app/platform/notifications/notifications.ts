import {
  cancelScheduledNotificationAsync,
  dismissAllNotificationsAsync,
  getAllScheduledNotificationsAsync,
  SchedulableTriggerInputTypes,
  scheduleNotificationAsync,
  setBadgeCountAsync,
  setNotificationCategoryAsync,
  setNotificationHandler,
} from 'expo-notifications';
import { lastValueFrom } from 'rxjs';
import { cachePath, files } from '@/platform/files/files';
import { randomUUID } from '@/platform/files/names';
import { localData } from './localData';
import type { LocalNotification, Notifications, PushListeners } from './types';

// By default, a phone shows no notifications while the app is in the foreground. This shows the ones that the app has
// created. For push notifications, the app then shows its own messages.
setNotificationHandler({
  handleNotification: async ({ request: { trigger } }) => {
    const isOwn = Object(trigger).type !== 'push';
    return { shouldShowBanner: isOwn, shouldShowList: isOwn, shouldPlaySound: isOwn, shouldSetBadge: isOwn };
  },
});

/** Downloads the picture of a notification, because an iPhone only takes pictures from files. */
const attach = async (url: string) => {
  const path = `${cachePath}/notifications/${randomUUID()}.jpg`;
  await lastValueFrom(files.download$({ url, to: path }));
  // The identifier is required. If it is empty, the phone creates one.
  return [{ identifier: '', type: null, url: await files.uri(path) }];
};

const contentOf = async ({ title, body, sound, data, category, picture }: LocalNotification) => {
  const attachments = picture ? await attach(picture).catch(() => undefined) : undefined;
  return { title, body, data, sound: sound ?? 'default', categoryIdentifier: category, attachments };
};

export const notifications: Notifications = {
  needPermission: true,
  async show(notification) {
    const content = await contentOf(notification);
    await scheduleNotificationAsync({ identifier: notification.id, content, trigger: null });
  },
  async schedule(notification, date) {
    const content = await contentOf({ ...notification, data: localData(notification) });
    await scheduleNotificationAsync({
      identifier: notification.id,
      content: { ...content, interruptionLevel: 'timeSensitive' },
      trigger: { type: SchedulableTriggerInputTypes.DATE, date },
    });
  },
  cancel: cancelScheduledNotificationAsync,
  clear: dismissAllNotificationsAsync,
  async getScheduled() {
    const scheduled = await getAllScheduledNotificationsAsync();
    return scheduled.map(({ identifier, content }) => ({ id: identifier, data: content.data ?? {} }));
  },
  async setQuickActions(category, actions) {
    await setNotificationCategoryAsync(
      category,
      actions.map(({ id, title, placeholder, opensApp = false }) => ({
        identifier: id,
        buttonTitle: title,
        textInput: placeholder === undefined ? undefined : { submitButtonTitle: title, placeholder },
        options: { opensAppToForeground: opensApp },
      })),
    );
  },
  async setBadgeCount(count) {
    await setBadgeCountAsync(count).catch(() => undefined);
  },
};

/** Does nothing: an iPhone reports presses on the app's own notifications together with those on push notifications. */
export const followOwn = (_onPress: PushListeners['onPress']): void => undefined;
