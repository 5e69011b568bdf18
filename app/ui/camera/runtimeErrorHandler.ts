import { devicePermissions } from '@/core/permissions/devicePermissions';
import { strings } from '@/core/strings/strings';
import { alert } from '@/platform/alert/alert';
import { PERMISSION_DENIED } from '@/platform/camera/types';

const { PERMISSION_LIST, openSettings } = devicePermissions;

/**
 * Shows an error of the camera. If a permission is missing, the message offers to open the device's settings. `code` is missing
 * if a browser can't read an image, because browsers give no reason.
 */
export const runtimeErrorHandler = ({ code }: { code?: string } = {}) => {
  if (code === PERMISSION_DENIED.CAMERA) openSettings(PERMISSION_LIST.CAMERA);
  else if (code === PERMISSION_DENIED.MICROPHONE) openSettings(PERMISSION_LIST.MICROPHONE);
  else alert.show({ title: strings.camera.title, message: strings.camera.runtimeErrorText });
};
