import { permissions } from '@/platform/permissions/permissions';
import { RESULTS } from '@/platform/permissions/types';
import { type CameraError, PERMISSION_DENIED } from './types';

const isRefused = async (name: 'camera' | 'microphone') => (await permissions[name]?.check()) !== RESULTS.GRANTED;

/**
 * Converts an error of the camera. Each system has other error texts, so this checks the permissions to find out if one is
 * missing.
 */
export const toCameraError = async (error: unknown, usesMicrophone = false): Promise<CameraError> => {
  const message = (error as Partial<Error> | null)?.message ?? String(error);
  if (await isRefused('camera')) return { code: PERMISSION_DENIED.CAMERA, message };
  if (usesMicrophone && (await isRefused('microphone'))) return { code: PERMISSION_DENIED.MICROPHONE, message };
  return { code: 'unknown', message };
};
