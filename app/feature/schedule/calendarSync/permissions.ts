import { permissions } from '@/platform/permissions/permissions';
import { PERMISSION_LIST, type PermissionStatus, RESULTS } from '@/platform/permissions/types';
import { system } from '@/platform/system/system';

/**
 * Receives the permission statuses. Android has one for writing and one for reading, in this order. Access is granted only if
 * all are granted.
 */
type Report = (...statuses: (PermissionStatus | '')[]) => void;

const { CALENDAR, READ_CALENDAR } = PERMISSION_LIST;
const check = async (name: typeof CALENDAR | typeof READ_CALENDAR) => (await permissions[name]?.check()) ?? '';

export const isCalendarGranted = (statuses: string[]) => statuses.every((status) => status === RESULTS.GRANTED);

export const checkCalendarPermissions = async (report: Report) => {
  const names = system.isIOS ? [CALENDAR] : [CALENDAR, READ_CALENDAR];
  const statuses = await Promise.all(names.map(check)).catch(() => null);
  if (statuses) report(...statuses);
};

export const requestCalendarPermissions = async (report: Report) => {
  const status = await permissions[CALENDAR]?.request().catch(() => RESULTS.UNAVAILABLE);
  // Android asks the user for both permissions at once. So only check whether the second one was granted.
  if (system.isIOS) report(status ?? RESULTS.UNAVAILABLE);
  else report(status ?? '', await check(READ_CALENDAR).catch(() => '' as const));
};
