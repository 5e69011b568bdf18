/** What the app may ask for, by the names that the explanations of a refusal use. */
export const PERMISSION_LIST = {
  CAMERA: 'camera',
  MICROPHONE: 'microphone',
  NOTIFICATION: 'notifications',
  /** To write into it. */
  CALENDAR: 'calendar',
  READ_CALENDAR: 'calendar events',
  BLUETOOTH: 'bluetooth',
  CONTACTS: 'contacts',
  /** To add pictures to it, not to see those that are there. */
  WRITE_GALLERY: 'photos',
} as const;
export type PermissionName = (typeof PERMISSION_LIST)[keyof typeof PERMISSION_LIST] | 'storage';

export const RESULTS = {
  GRANTED: 'granted',
  /** Not granted, and the user may be asked. */
  DENIED: 'denied',
  /** Refused for good: only the phone's settings can change it. An iPhone asks no second time. */
  BLOCKED: 'blocked',
  /** Granted for a part, such as some of the photos. */
  LIMITED: 'limited',
  /** The device doesn't have what the permission is for. */
  UNAVAILABLE: 'unavailable',
} as const;
export type PermissionStatus = (typeof RESULTS)[keyof typeof RESULTS];

export type Permission = {
  check: () => Promise<PermissionStatus>;
  /** Asks the user. */
  request: () => Promise<PermissionStatus>;
};

/** What this system has no permission for needs none. */
export type Permissions = Partial<Record<PermissionName, Permission>>;
