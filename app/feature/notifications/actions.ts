import { createAction } from '@/core/store/action';
import type { LocalData } from '@/feature/notifications/types';

/** Asks the phone for its push token, and registers it with the server. */
export const requestPushToken = createAction('REQUEST_PUSH_TOKEN');
/** Tells the server that the app is used on this device. */
export const devicePing = createAction('DEVICE_PING');

/** Opens the list of what the server has to tell the user. */
export const openNotificationCenter = createAction('OPEN_NOTIFICATION_CENTER');

/** Opens the appointment, or the day, that the phone has reminded of. */
export const pushOpenAppointment = createAction('PUSH_OPEN_APPOINTMENT', (data: LocalData) => ({
  payload: { notification: { data } },
}));

export const savePushToken = createAction<string>('SAVE_PUSH_TOKEN');
