import { devicePermissions } from '@/core/permissions/devicePermissions';

/** Who chooses when to be reminded is asked for leave to notify, unless they have said once and for all. */
export const askToNotify = () =>
  devicePermissions.request(devicePermissions.PERMISSION_LIST.NOTIFICATION, () => undefined, false, false);
