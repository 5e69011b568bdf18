import * as Application from 'expo-application';
import * as Device from 'expo-device';
import { Platform } from 'react-native';
import type { System } from './types';

const os = Platform.OS === 'android' ? 'android' : 'ios';
const kinds: Partial<Record<Device.DeviceType, System['deviceKind']>> = {
  [Device.DeviceType.PHONE]: 'Handset',
  [Device.DeviceType.TABLET]: 'Tablet',
};

/** Describes the phone that the app runs on. All other code reads the system from here. */
export const system: System = {
  os,
  isIOS: os === 'ios',
  isAndroid: os === 'android',
  isTablet: Device.deviceType === Device.DeviceType.TABLET,
  deviceKind: kinds[Device.deviceType ?? Device.DeviceType.UNKNOWN] ?? 'Other',
  version: Device.osVersion ?? '',
  appName: Application.applicationName ?? '',
  appVersion: Application.nativeApplicationVersion ?? '',
  bundleId: Application.applicationId ?? '',
  manufacturer: Device.manufacturer ?? '',
  model: Device.modelName ?? '',
  modelId: Device.modelId ?? '',
};
