import { crashLogger } from '@/core/errors/crashLogger';
import { registerPush } from '@/feature/notifications/pushes/actions';
import { getDeviceInfoForPush } from '@/feature/notifications/pushes/deviceInfo';
import { notifications } from '@/platform/notifications/notifications';
import { push } from '@/platform/notifications/push';
import { permissions } from '@/platform/permissions/permissions';
import { PERMISSION_LIST, type PermissionStatus, RESULTS } from '@/platform/permissions/types';

const ALLOWED: (PermissionStatus | undefined)[] = [RESULTS.GRANTED, RESULTS.LIMITED];

/** What the phone does with notifications. */
export const PushNotifications = {
  /** May the app show notifications, if only quietly? */
  checkPermissions: async () => ALLOWED.includes(await permissions[PERMISSION_LIST.NOTIFICATION]?.check()),
  /** Asks the user for it, unless that was decided before. */
  requestPushToken: async () => {
    if (push.isSupported) await permissions[PERMISSION_LIST.NOTIFICATION]?.request();
  },
  /** What registers this phone with the server, where pushes can reach it. */
  async getRegisterTokenAction() {
    if (!push.isSupported) return;
    const token = await push.getToken().catch((error) => {
      crashLogger.log('Push Notification error getting token');
      crashLogger.recordError(error);
    });
    if (token) return registerPush(getDeviceInfoForPush(token));
    crashLogger.recordError('Push Notification token is unavailable');
  },
  /** Nobody is signed in whom they could be for. */
  stop: () => push.stop().catch(crashLogger.recordError),
  /** The number on the app's icon. */
  setBadgeCount: (count: number) => notifications.setBadgeCount(count),
};

declare module '@/core/store/state' {
  interface Services {
    PushNotifications: typeof PushNotifications;
  }
}
