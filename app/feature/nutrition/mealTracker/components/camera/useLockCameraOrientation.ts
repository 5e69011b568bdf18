import { useEffect } from 'react';
import { useIsInFront } from '@/common/navigation/useIsInFront';
import { orientation } from '@/platform/orientation/orientation';
import { setToDefaultOrientation } from '@/ui/screen/orientation';

/** Keeps the screen in portrait mode while the camera is open. Screens that are opened in front of it can rotate. */
export const useLockCameraOrientation = () => {
  const isInFront = useIsInFront();
  useEffect(() => {
    if (!isInFront) return;
    orientation.lockToPortrait();
    return setToDefaultOrientation;
  }, [isInFront]);
};
