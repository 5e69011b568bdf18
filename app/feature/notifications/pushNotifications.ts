import { notifications } from '@/platform/notifications/notifications';
import { permissions } from '@/platform/permissions/permissions';
import { PERMISSION_LIST, type PermissionStatus, RESULTS } from '@/platform/permissions/types';

const ALLOWED: (PermissionStatus | undefined)[] = [RESULTS.GRANTED, RESULTS.LIMITED];

/** What the phone does with notifications. */
export const PushNotifications = {
  /** May the app show notifications, if only quietly? */
  checkPermissions: async () => ALLOWED.includes(await permissions[PERMISSION_LIST.NOTIFICATION]?.check()),
  /** The number on the app's icon. */
  setBadgeCount: (count: number) => notifications.setBadgeCount(count),
};

declare module '@/core/store/state' {
  interface Services {
    PushNotifications: typeof PushNotifications;
  }
}
