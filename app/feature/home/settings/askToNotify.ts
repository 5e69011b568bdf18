import { devicePermissions } from '@/core/permissions/devicePermissions';

/**
 * Asks for the permission to show notifications after the user has chosen a reminder. Does nothing if the user has already
 * refused it permanently.
 */
export const askToNotify = () =>
  devicePermissions.request(devicePermissions.PERMISSION_LIST.NOTIFICATION, () => undefined, false, false);
