import Constants from 'expo-constants';
import { sandbox } from '@/platform/sandbox/sandbox';
import type { System } from './types';

const os = sandbox?.os ?? 'ios';

/** The browser passes as the phone that the sandbox names. */
export const system: System = {
  os,
  isIOS: os === 'ios',
  isAndroid: os === 'android',
  version: os === 'ios' ? '18.2' : '14',
  appVersion: Constants.expoConfig?.version ?? '',
  buildNumber: '1',
  bundleId: Constants.expoConfig?.ios?.bundleIdentifier ?? '',
  model: 'Browser',
};
