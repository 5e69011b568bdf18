import { devicePermissions } from '@/core/permissions/devicePermissions';
import { notifications } from '@/platform/notifications/notifications';

const { PERMISSION_LIST, request } = devicePermissions;

/**
 * Asks for the permission to show notifications after the user has chosen a reminder. If the user has refused it permanently,
 * offers to open the phone's settings, because the reminder would never appear.
 */
export const askToNotify = () =>
  request(PERMISSION_LIST.NOTIFICATION, () => undefined, false, notifications.needPermission);
