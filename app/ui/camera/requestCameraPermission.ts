import { devicePermissions } from '@/core/permissions/devicePermissions';
import type { PermissionStatus } from '@/platform/permissions/types';

const { PERMISSION_LIST, request } = devicePermissions;

/**
 * Asks for permission to use the camera. Call this before opening a screen that needs it. If the user refuses, `callback` isn't
 * called.
 */
export const requestCameraPermission = (callback: (status?: PermissionStatus) => void) =>
  request(PERMISSION_LIST.CAMERA, callback, false, true);

type VideoPermissions = { cameraPermissionStatus?: PermissionStatus; microphonePermissionStatus?: PermissionStatus };

/** Asks for permission to use the camera and the microphone, which videos need. */
export const requestCameraVideoPermissions = (callback: (statuses: VideoPermissions) => void) =>
  requestCameraPermission((cameraPermissionStatus) =>
    request(
      PERMISSION_LIST.MICROPHONE,
      (microphonePermissionStatus) => callback({ cameraPermissionStatus, microphonePermissionStatus }),
      false,
      true,
    ),
  );
