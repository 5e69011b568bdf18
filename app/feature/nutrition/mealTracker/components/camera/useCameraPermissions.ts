import { useEffect, useState } from 'react';
import { devicePermissions } from '@/core/permissions/devicePermissions';
import { appState } from '@/platform/appState/appState';

const { check, PERMISSION_LIST, request, RESULTS } = devicePermissions;

/**
 * Requests the camera permission and returns whether the app has it. Updates when the user changes the phone's settings.
 * `undefined` until the user has answered.
 */
export const useCameraPermissions = () => {
  const [isGranted, setGranted] = useState<boolean>();
  useEffect(() => {
    const read = (status?: string) => setGranted(status === RESULTS.GRANTED);
    // On iPhones, `read` isn't called if the user refuses the permission. So sets the result to `false` here.
    request(PERMISSION_LIST.CAMERA, read, true, false).then(() => setGranted((answer) => answer ?? false));
    return appState.listen((state) => {
      if (state === 'active') check(PERMISSION_LIST.CAMERA).then(read, () => undefined);
    });
  }, []);
  return isGranted;
};
