import { appVersion } from '@/core/server/appVersion';
import type { PushDeviceInfo } from '@/feature/notifications/pushes/types';
import { system } from '@/platform/system/system';

/** Returns the data with which the phone is registered for pushes. */
export const getDeviceInfoForPush = (token: string): PushDeviceInfo => ({
  platform: system.isIOS ? 2 : 1,
  objectID: token,
  version: appVersion,
  deviceUUID: system.model,
  appCode: system.bundleId,
  deviceDetail: `\nOSVersion: ${system.version}\nAppVersion: ${appVersion}`,
});
