import { LocalUserSettings, SettingKey } from '@/core/localSettings/localUserSettings';

/** True if the app has already sent this user to the app store for a rating. Then it doesn't do so again. */
export const getLocalHasRatedNpsBefore = async (userId: number) =>
  (await LocalUserSettings.getSetting(SettingKey.hasRatedNpsBefore)) === userId;

export const setLocalHasRatedNpsBefore = (userId: number, hasRated: boolean) =>
  LocalUserSettings.setSetting(SettingKey.hasRatedNpsBefore, hasRated ? userId : null);
