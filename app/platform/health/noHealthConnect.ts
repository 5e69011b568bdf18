import { type HealthConnectBridge, SDK_STATUS } from './types';

const ignore = () => undefined;

/** Takes every call, for phones that can't have the store. */
export const noHealthConnect: HealthConnectBridge = {
  isSupported: false,
  checkAvailability: async () => SDK_STATUS.SDK_UNAVAILABLE,
  redirectToPlayStore: async () => undefined,
  initialize: async () => false,
  requestPermissions: async () => [],
  grantedPermissions: async () => [],
  revokePermissions: async () => undefined,
  read: async () => [],
  sum: async () => undefined,
  readChanges: async () => ({ changesTokenExpired: false, hasChanged: false, nextChangesToken: '' }),
  openSettings: ignore,
  openDataManagement: ignore,
};
