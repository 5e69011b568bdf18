import { crashLogger } from '@/core/errors/crashLogger';
import { safeGetItem, safeSetItem } from '@/core/requests/safeStorage';
import { registerPush } from '@/feature/notifications/pushes/actions';
import { getDeviceInfoForPush } from '@/feature/notifications/pushes/deviceInfo';
import { notifications } from '@/platform/notifications/notifications';
import { push } from '@/platform/notifications/push';
import { permissions } from '@/platform/permissions/permissions';
import { PERMISSION_LIST, type PermissionStatus, RESULTS } from '@/platform/permissions/types';

const ALLOWED: (PermissionStatus | undefined)[] = [RESULTS.GRANTED, RESULTS.LIMITED];
/** The storage key that is set after the user has refused notifications once. */
const REFUSED = '@notifications.refused';

/** The phone's notifications and push token. */
export const PushNotifications = {
  /** True if the app may show notifications, at least silently. */
  checkPermissions: async () => ALLOWED.includes(await permissions[PERMISSION_LIST.NOTIFICATION]?.check()),
  /**
   * Asks the user for the permission to show notifications, unless they have already decided. This is called at each return to
   * the app, so remember a refusal: Android would show its dialog once more.
   */
  requestPushToken: async () => {
    if (!push.isSupported || (await safeGetItem(REFUSED))) return;
    const status = await permissions[PERMISSION_LIST.NOTIFICATION]?.request();
    // `BLOCKED` needs no note: the system asks no more, or Android's dialog was closed without an answer and may appear again.
    if (status === RESULTS.DENIED) await safeSetItem(REFUSED, 'true');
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
