import { LocalUserSettings, SettingKey } from '@/core/localSettings/localUserSettings';

/** Has this user been to the store from here? One who has is not sent there again. */
export const getLocalHasRatedNpsBefore = async (userId: number) =>
  (await LocalUserSettings.getSetting(SettingKey.hasRatedNpsBefore)) === userId;

export const setLocalHasRatedNpsBefore = (userId: number, hasRated: boolean) =>
  LocalUserSettings.setSetting(SettingKey.hasRatedNpsBefore, hasRated ? userId : null);
