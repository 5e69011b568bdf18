import * as Group from '@/common/group/selectors';
import * as User from '@/common/user/selectors';
import { LocalUserSettings, SettingKey } from '@/core/localSettings/localUserSettings';
import type { RootState } from '@/core/store/state';
import { getHealthKitPermission } from '@/feature/progress/healthSync/selectors';
import { system } from '@/platform/system/system';

/*
 * Who has connected this phone's health store. The phone remembers the user and not only that it was done: the next one
 * who signs in here must not send what belongs to the last.
 */

const { healthConnectPermission, healthKitPermission } = SettingKey;
const ownID = (state: RootState) => User.id(state, true);

/** The store's mark counts too, and moves to the phone's setting when that is empty. */
export const getLocalHealthKitPermission = async (userID: number, isMarked: boolean) => {
  const holder = await LocalUserSettings.getSetting(healthKitPermission);
  if (isMarked && holder === null) await LocalUserSettings.setSetting(healthKitPermission, userID);
  return isMarked || (holder !== null && holder === userID);
};
export const getLocalHealthKitPermissionWithState = (state: RootState) =>
  getLocalHealthKitPermission(ownID(state), getHealthKitPermission(state));
/** Has nobody connected it on this phone? What is in it then belongs to whoever is signed in. */
export const isHealthKitFree = async (state: RootState) =>
  !getHealthKitPermission(state) && (await LocalUserSettings.getSetting(healthKitPermission)) === null;
export const setLocalHealthKitPermission = (state: RootState, isGranted: boolean) =>
  LocalUserSettings.setSetting(healthKitPermission, isGranted ? ownID(state) : null);

export const getLocalHealthConnectPermission = async (userID: number) => {
  const holder = await LocalUserSettings.getSetting(healthConnectPermission);
  return holder !== null && holder === userID;
};
export const setLocalHealthConnectPermission = (state: RootState, isGranted: boolean) =>
  LocalUserSettings.setSetting(healthConnectPermission, isGranted ? ownID(state) : null);

/** Does the business want the workouts of the phone's health store? */
export const healthKitActivitySyncEnabled = (state: RootState) =>
  system.isIOS && Group.settings(state)?.addons?.healthKitActivitySync?.enabled === true;
export const healthConnectActivitySyncEnabled = (state: RootState) =>
  system.isAndroid && Group.settings(state)?.addons?.healthConnectActivitySync?.enabled === true;
