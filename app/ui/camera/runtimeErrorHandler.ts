import { devicePermissions } from '@/core/permissions/devicePermissions';
import { strings } from '@/core/strings/strings';
import { alert } from '@/platform/alert/alert';
import { PERMISSION_DENIED } from '@/platform/camera/types';

const { PERMISSION_LIST, openSettings } = devicePermissions;

/**
 * Tells the user what went wrong while the camera ran, and leads to the settings where those help. Browsers don't say why a picture
 * can't be read.
 */
export const runtimeErrorHandler = ({ code }: { code?: string } = {}) => {
  if (code === PERMISSION_DENIED.CAMERA) openSettings(PERMISSION_LIST.CAMERA);
  else if (code === PERMISSION_DENIED.MICROPHONE) openSettings(PERMISSION_LIST.MICROPHONE);
  else alert.show({ title: strings.camera.title, message: strings.camera.runtimeErrorText });
};
