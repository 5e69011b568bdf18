import type { PermissionResponse } from 'expo';
import * as Calendar from 'expo-calendar/legacy';
import { Camera } from 'expo-camera';
import * as Contacts from 'expo-contacts/legacy';
import * as MediaLibrary from 'expo-media-library/legacy';
import * as Notifications from 'expo-notifications';
import { type Permission as AndroidPermission, Linking, PermissionsAndroid, Platform } from 'react-native';
import { PERMISSION_LIST, type Permission, type Permissions, RESULTS } from './types';

type Answer = PermissionResponse & { accessPrivileges?: 'all' | 'limited' | 'none' };

const read = ({ granted, canAskAgain, accessPrivileges }: Answer) => {
  if (accessPrivileges === 'limited') return RESULTS.LIMITED;
  if (granted) return RESULTS.GRANTED;
  return canAskAgain ? RESULTS.DENIED : RESULTS.BLOCKED;
};

const permission = (check: () => Promise<Answer>, request: () => Promise<Answer>): Permission => ({
  check: async () => read(await check()),
  request: async () => read(await request()),
});

const answers = { granted: RESULTS.GRANTED, denied: RESULTS.DENIED, never_ask_again: RESULTS.BLOCKED };
const androidPermission = (name: AndroidPermission): Permission => ({
  check: async () => ((await PermissionsAndroid.check(name)) ? RESULTS.GRANTED : RESULTS.DENIED),
  request: async () => answers[await PermissionsAndroid.request(name)],
});

const calendar = permission(Calendar.getCalendarPermissionsAsync, Calendar.requestCalendarPermissionsAsync);
const isAndroid = Platform.OS === 'android';
/** The Android API level: 30 is Android 11. */
const version = Number(Platform.Version);

export const permissions: Permissions = {
  [PERMISSION_LIST.CAMERA]: permission(Camera.getCameraPermissionsAsync, Camera.requestCameraPermissionsAsync),
  [PERMISSION_LIST.MICROPHONE]: permission(
    Camera.getMicrophonePermissionsAsync,
    Camera.requestMicrophonePermissionsAsync,
  ),
  // Asks for permission to show alerts, play sounds and set badges.
  [PERMISSION_LIST.NOTIFICATION]: permission(
    () => Notifications.getPermissionsAsync(),
    () => Notifications.requestPermissionsAsync(),
  ),
  [PERMISSION_LIST.CALENDAR]: calendar,
  [PERMISSION_LIST.READ_CALENDAR]: calendar,
  [PERMISSION_LIST.CONTACTS]: permission(Contacts.getPermissionsAsync, Contacts.requestPermissionsAsync),
  [PERMISSION_LIST.WRITE_GALLERY]: permission(
    () => MediaLibrary.getPermissionsAsync(true),
    () => MediaLibrary.requestPermissionsAsync(true),
  ),
  // Android asks for access to headsets only since version 12, and for access to the downloads folder only before version 11.
  [PERMISSION_LIST.BLUETOOTH]:
    isAndroid && version >= 31 ? androidPermission('android.permission.BLUETOOTH_CONNECT') : undefined,
  storage: isAndroid && version < 30 ? androidPermission('android.permission.WRITE_EXTERNAL_STORAGE') : undefined,
};

/** Opens the app's page in the phone's settings. */
export const openSettings = (): Promise<void> => Linking.openSettings();
