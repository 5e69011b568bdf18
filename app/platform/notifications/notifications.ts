import {
  cancelScheduledNotificationAsync,
  getAllScheduledNotificationsAsync,
  SchedulableTriggerInputTypes,
  scheduleNotificationAsync,
} from 'expo-notifications';
import { localData } from './localData';
import type { Notifications } from './types';

export const notifications: Notifications = {
  async schedule(notification, date) {
    const { id, title, body } = notification;
    const data = localData(notification);
    await scheduleNotificationAsync({
      identifier: id,
      content: { title, body, data, sound: data.sound, interruptionLevel: 'timeSensitive' },
      trigger: { type: SchedulableTriggerInputTypes.DATE, date },
    });
  },
  cancel: cancelScheduledNotificationAsync,
  async getScheduled() {
    const scheduled = await getAllScheduledNotificationsAsync();
    return scheduled.map(({ identifier, content }) => ({ id: identifier, data: content.data ?? {} }));
  },
};
