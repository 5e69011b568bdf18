import Constants from 'expo-constants';
import { system } from '@/platform/system/system';

/** Android's maps end an app that was built without a key for them. */
export const hasMap = (): boolean => system.isIOS || Constants.expoConfig?.extra?.hasMapKey === true;
