import { useEffect, useState } from 'react';
import { devicePermissions } from '@/core/permissions/devicePermissions';
import { appState } from '@/platform/appState/appState';

const { check, PERMISSION_LIST, request, RESULTS } = devicePermissions;

/** May the app use the camera? Asks for it, and notices when the phone's settings change. Nothing until that is answered. */
export const useCameraPermissions = () => {
  const [isGranted, setGranted] = useState<boolean>();
  useEffect(() => {
    const read = (status?: string) => setGranted(status === RESULTS.GRANTED);
    // Of an iPhone's refusal it doesn't call back.
    request(PERMISSION_LIST.CAMERA, read, true, false).then(() => setGranted((answer) => answer ?? false));
    return appState.listen((state) => {
      if (state === 'active') check(PERMISSION_LIST.CAMERA).then(read, () => undefined);
    });
  }, []);
  return isGranted;
};
