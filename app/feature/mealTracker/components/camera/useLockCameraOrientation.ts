import { useEffect } from 'react';
import { orientation } from '@/platform/orientation/orientation';
import { setToDefaultOrientation } from '@/ui/screen/orientation';

/** Keeps the screen upright while a camera is open. */
export const useLockCameraOrientation = () =>
  useEffect(() => {
    orientation.lockToPortrait();
    return setToDefaultOrientation;
  }, []);
