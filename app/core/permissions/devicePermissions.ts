import { crashLogger } from '@/core/errors/crashLogger';
import { strings } from '@/core/strings/strings';
import { alert } from '@/platform/alert/alert';
import { build } from '@/platform/build/build';
import { openSettings as openSettingAction, permissions } from '@/platform/permissions/permissions';
import {
  PERMISSION_LIST,
  type Permission,
  type PermissionName,
  type PermissionStatus,
  RESULTS,
} from '@/platform/permissions/types';
import { system } from '@/platform/system/system';

/* Requests permissions, such as for the camera or the contacts. */

export { openSettingAction };

const explanations: Partial<Record<PermissionName, { ios: string; android: string }>> = {
  [PERMISSION_LIST.CAMERA]: strings.permission.deniedCameraText,
  [PERMISSION_LIST.MICROPHONE]: strings.permission.deniedMicrophoneText,
  [PERMISSION_LIST.NOTIFICATION]: strings.permission.notificationText,
  [PERMISSION_LIST.CALENDAR]: strings.permission.deniedCalendarText,
};

/** The explanation for a permission that the user has denied. */
export const getPermissionText = (name: PermissionName) =>
  explanations[name]?.[system.os] ?? `To grant ${build.appName} access to ${name}, you need to open your settings`;

/** Explains why the app needs the permission, and offers to open the phone's settings, where the user can grant it. */
const openSettings = (name: PermissionName) =>
  alert.show({
    message: getPermissionText(name),
    buttons: [
      { text: strings.dialogs.cancel, style: 'cancel' },
      { text: strings.dialogs.changeSettings, onPress: openSettingAction },
    ],
  });

type Statuses = Partial<Record<PermissionName, PermissionStatus>>;
/**
 * Reads or requests the permissions one after the other: a request opens a dialog, and the system can only show one at
 * a time.
 */
const collect = async (names: PermissionName[], read: (permission: Permission) => Promise<PermissionStatus>) => {
  const statuses: Statuses = {};
  for (const name of names) {
    const permission = permissions[name];
    statuses[name] = permission ? await read(permission) : RESULTS.UNAVAILABLE;
  }
  return statuses;
};

const checkMultiple = (names: PermissionName[]) => collect(names, ({ check }) => check());
const check = async (name: PermissionName) => (await checkMultiple([name]))[name];

const requestMultiple = async (names: PermissionName[], callback: (statuses: Statuses) => void) => {
  const statuses = await collect(names, ({ request }) => request()).catch(crashLogger.recordError);
  if (statuses) callback(statuses);
};

/**
 * Returns the permission's status, and asks the user first if the system can still show its dialog. On Android it also
 * asks if the permission is reported as blocked, because that can mean that the user granted it only once.
 */
const decide = async ({ check, request }: Permission) => {
  const status = await check();
  const isOpen = status === RESULTS.DENIED || (status === RESULTS.BLOCKED && system.isAndroid);
  return isOpen ? { status: await request(), wasAsked: true } : { status, wasAsked: false };
};

/**
 * Requests a permission, and calls `callback` when it is granted. With `reportRefusal`, also calls it when the user
 * refuses. If the system has no such permission, calls it at once without a status. If the user can't be asked any
 * more, offers to open the phone's settings, unless `offerSettings` is false.
 */
const request = async (
  name: PermissionName,
  callback: (status?: PermissionStatus) => void,
  reportRefusal = false,
  offerSettings = true,
) => {
  const permission = permissions[name];
  if (!permission) return callback();
  const decision = await decide(permission).catch(crashLogger.recordError);
  if (!decision) return;

  const { status, wasAsked } = decision;
  const isUsable = status === RESULTS.LIMITED && name === PERMISSION_LIST.WRITE_GALLERY && system.isIOS;
  if (status === RESULTS.GRANTED || isUsable) return callback(status);
  if (status === RESULTS.LIMITED) return openSettings(name);
  if (status === RESULTS.UNAVAILABLE) return;
  if (status === RESULTS.BLOCKED) {
    // The user has just denied the permission in the iPhone's dialog, so don't ask them to change the settings.
    if (wasAsked && system.isIOS) return;
    if (offerSettings) openSettings(name);
  }
  if (reportRefusal) callback(status);
};

export const requestNotificationPermission = async (onGranted: (status: PermissionStatus) => void) => {
  const permission = permissions[PERMISSION_LIST.NOTIFICATION];
  const decision = permission && (await decide(permission).catch(crashLogger.recordError));
  if (decision?.status === RESULTS.GRANTED) onGranted(decision.status);
  else if (decision?.status === RESULTS.BLOCKED) openSettings(PERMISSION_LIST.NOTIFICATION);
};

export const devicePermissions = {
  PERMISSION_LIST,
  RESULTS,
  check,
  checkMultiple,
  request,
  requestMultiple,
  openSettings,
};
