import { useEffect, useState } from 'react';
import { devicePermissions } from '@/core/permissions/devicePermissions';
import { appState } from '@/platform/appState/appState';

const { check, PERMISSION_LIST, request, RESULTS } = devicePermissions;

/** May the app use the camera? Asks for it, and notices when the phone's settings change. */
export const useCameraPermissions = () => {
  const [isGranted, setGranted] = useState(false);
  useEffect(() => {
    const read = (status?: string) => setGranted(status === RESULTS.GRANTED);
    request(PERMISSION_LIST.CAMERA, read, true, false);
    return appState.listen((state) => {
      if (state === 'active') check(PERMISSION_LIST.CAMERA).then(read, () => undefined);
    });
  }, []);
  return isGranted;
};
