/** The permissions that the app may ask for. Messages about a refusal use these names. */
export const PERMISSION_LIST = {
  CAMERA: 'camera',
  MICROPHONE: 'microphone',
  NOTIFICATION: 'notifications',
  /** Permission to write to the calendar. */
  CALENDAR: 'calendar',
  READ_CALENDAR: 'calendar events',
  BLUETOOTH: 'bluetooth',
  CONTACTS: 'contacts',
  /** Permission to add pictures, but not to see existing ones. */
  WRITE_GALLERY: 'photos',
} as const;
export type PermissionName = (typeof PERMISSION_LIST)[keyof typeof PERMISSION_LIST] | 'storage';

export const RESULTS = {
  GRANTED: 'granted',
  /** Not granted, but the app may ask the user. */
  DENIED: 'denied',
  /** Refused permanently: the user can change it only in the phone's settings. An iPhone never asks twice. */
  BLOCKED: 'blocked',
  /** Granted in part, for example for some of the photos. */
  LIMITED: 'limited',
  /** The device doesn't have the feature. */
  UNAVAILABLE: 'unavailable',
} as const;
export type PermissionStatus = (typeof RESULTS)[keyof typeof RESULTS];

export type Permission = {
  check: () => Promise<PermissionStatus>;
  /** Asks the user for the permission. */
  request: () => Promise<PermissionStatus>;
};

/** The permissions of this system. If one is missing here, the app doesn't need it on this system. */
export type Permissions = Partial<Record<PermissionName, Permission>>;
