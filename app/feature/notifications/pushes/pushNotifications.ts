import { crashLogger } from '@/core/errors/crashLogger';
import { registerPush } from '@/feature/notifications/pushes/actions';
import { getDeviceInfoForPush } from '@/feature/notifications/pushes/deviceInfo';
import { notifications } from '@/platform/notifications/notifications';
import { push } from '@/platform/notifications/push';
import { permissions } from '@/platform/permissions/permissions';
import { PERMISSION_LIST, type PermissionStatus, RESULTS } from '@/platform/permissions/types';

const ALLOWED: (PermissionStatus | undefined)[] = [RESULTS.GRANTED, RESULTS.LIMITED];

/** The phone's notifications and push token. */
export const PushNotifications = {
  /** True if the app may show notifications, at least silently. */
  checkPermissions: async () => ALLOWED.includes(await permissions[PERMISSION_LIST.NOTIFICATION]?.check()),
  /** Asks the user for the permission to show notifications, unless they have already decided. */
  requestPushToken: async () => {
    if (push.isSupported) await permissions[PERMISSION_LIST.NOTIFICATION]?.request();
  },
  /** Returns the action that registers this phone with the server, or `undefined` if there is no token. */
  async getRegisterTokenAction() {
    if (!push.isSupported) return;
    const token = await push.getToken().catch((error) => {
      crashLogger.log('Push Notification error getting token');
      crashLogger.recordError(error);
    });
    if (token) return registerPush(getDeviceInfoForPush(token));
    crashLogger.recordError('Push Notification token is unavailable');
  },
  /** Stops pushes after a sign-out. */
  stop: () => push.stop().catch(crashLogger.recordError),
  /** Sets the number on the app's icon. */
  setBadgeCount: (count: number) => notifications.setBadgeCount(count),
};

declare module '@/core/store/state' {
  interface Services {
    PushNotifications: typeof PushNotifications;
  }
}
