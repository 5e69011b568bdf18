import { devicePermissions } from '@/core/permissions/devicePermissions';
import type { PermissionStatus } from '@/platform/permissions/types';

const { PERMISSION_LIST, request } = devicePermissions;

/** Asks for the camera before a screen that needs it opens. A refusal ends it silently. */
export const requestCameraPermission = (callback: (status?: PermissionStatus) => void) =>
  request(PERMISSION_LIST.CAMERA, callback, false, true);

type VideoPermissions = { cameraPermissionStatus?: PermissionStatus; microphonePermissionStatus?: PermissionStatus };

/** The same for a video, which needs the microphone too. */
export const requestCameraVideoPermissions = (callback: (statuses: VideoPermissions) => void) =>
  requestCameraPermission((cameraPermissionStatus) =>
    request(
      PERMISSION_LIST.MICROPHONE,
      (microphonePermissionStatus) => callback({ cameraPermissionStatus, microphonePermissionStatus }),
      false,
      true,
    ),
  );
