import { type HealthConnectBridge, SDK_STATUS } from './types';

const ignore = () => undefined;

/** Does nothing. For phones that can't have Health Connect. */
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
