import Constants from 'expo-constants';
import { Dimensions } from 'react-native';
import { sandbox } from '@/platform/sandbox/sandbox';
import type { System } from './types';

const os = sandbox?.os ?? 'ios';
const { width, height } = Dimensions.get('window');

/** Describes the phone that the browser imitates, as chosen by the sandbox. It is a tablet if the window is large enough. */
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
