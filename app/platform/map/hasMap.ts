import Constants from 'expo-constants';
import { system } from '@/platform/system/system';

/** False if an Android build has no key for maps: a map would then crash the app. */
export const hasMap = (): boolean => system.isIOS || Constants.expoConfig?.extra?.hasMapKey === true;
