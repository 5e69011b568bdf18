import * as Group from '@/common/group/selectors';
import * as User from '@/common/user/selectors';
import { LocalUserSettings, SettingKey } from '@/core/localSettings/localUserSettings';
import type { RootState } from '@/core/store/state';
import { getHealthKitPermission } from '@/feature/progress/healthSync/selectors';
import { system } from '@/platform/system/system';

/*
 * Stores which user has connected this phone's health store. It contains the user's id, so that the next user on this phone
 * can't send another person's data.
 */

const { healthConnectPermission, healthKitPermission } = SettingKey;
const ownID = (state: RootState) => User.id(state, true);

/**
 * Returns whether the user has connected the iPhone's health store on this phone. `isMarked` is the value in the Redux store.
 * If it is true and the phone's own setting is empty, the user's id is stored in that setting.
 */
export const getLocalHealthKitPermission = async (userID: number, isMarked: boolean) => {
  const holder = await LocalUserSettings.getSetting(healthKitPermission);
  if (isMarked && holder === null) await LocalUserSettings.setSetting(healthKitPermission, userID);
  return isMarked || (holder !== null && holder === userID);
};
export const getLocalHealthKitPermissionWithState = (state: RootState) =>
  getLocalHealthKitPermission(ownID(state), getHealthKitPermission(state));
/**
 * Returns whether nobody has connected the iPhone's health store on this phone. The store's data then belongs to the signed-in
 * user.
 */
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

/** Returns whether the business has enabled the sync of workouts with the phone's health store. */
export const healthKitActivitySyncEnabled = (state: RootState) =>
  system.isIOS && Group.settings(state)?.addons?.healthKitActivitySync?.enabled === true;
export const healthConnectActivitySyncEnabled = (state: RootState) =>
  system.isAndroid && Group.settings(state)?.addons?.healthConnectActivitySync?.enabled === true;
