import { useEffect } from 'react';
import { useIsInFront } from '@/common/navigation/useIsInFront';
import { orientation } from '@/platform/orientation/orientation';
import { setToDefaultOrientation } from '@/ui/screen/orientation';

/** Keeps the screen upright while a camera is open, and not the screens that are opened from there. */
export const useLockCameraOrientation = () => {
  const isInFront = useIsInFront();
  useEffect(() => {
    if (!isInFront) return;
    orientation.lockToPortrait();
    return setToDefaultOrientation;
  }, [isInFront]);
};
