import Constants from 'expo-constants';
import { Dimensions } from 'react-native';
import { sandbox } from '@/platform/sandbox/sandbox';
import type { System } from './types';

const os = sandbox?.os ?? 'ios';
const { width, height } = Dimensions.get('window');

/** The browser passes as the phone that the sandbox names, or as a tablet where its window has the room of one. */
export const system: System = {
  os,
  isIOS: os === 'ios',
  isAndroid: os === 'android',
  isTablet: Math.min(width, height) >= 600,
  deviceKind: 'Handset',
  version: os === 'ios' ? '18.2' : '14',
  appName: sandbox?.appName ?? Constants.expoConfig?.name ?? '',
  appVersion: Constants.expoConfig?.version ?? '',
  bundleId: sandbox?.bundleId ?? Constants.expoConfig?.extra?.bundleId ?? '',
  manufacturer: navigator.vendor,
  model: 'Browser',
  modelId: '',
};
