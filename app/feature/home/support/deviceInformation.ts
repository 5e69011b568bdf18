import { Dimensions } from 'react-native';
import { getDeviceId } from '@/core/socket/deviceId';
import { getFreeStorage } from '@/platform/system/freeStorage';
import { system } from '@/platform/system/system';

/** Returns the details of the device for the support. If one value can't be read, the others are still included. */
export const createPhoneLog = async () => {
  const [freeBytes, id] = await Promise.all([getFreeStorage().catch(() => Number.NaN), getDeviceId().catch(() => '')]);
  const { height, width } = Dimensions.get('screen');
  return [
    `Free memory: ${freeBytes / 1_000_000} MB`,
    `id :${id}`,
    `manufacturer :${system.manufacturer}`,
    `model :${system.model}`,
    `name :${system.appName}`,
    `osName :${system.os === 'ios' ? 'iOS' : 'Android'}`,
    `osVersion :${system.version}`,
    `screen height : ${height} width :${width}`,
  ]
    .map((line) => `${line}\n`)
    .join('');
};
