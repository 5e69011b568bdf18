import { type ScaledSize, useWindowDimensions } from 'react-native';
import { orientation } from '@/platform/orientation/orientation';
import { isTablet } from '@/ui/screen/device';
import { withProps } from '@/ui/screen/withProps';

export type Orientation = 'PORTRAIT' | 'LANDSCAPE';

export const isOrientationLandscape = ({ width, height }: Pick<ScaledSize, 'width' | 'height'>) => width > height;

export const enableAllOrientation = isTablet;

/** Resets the orientation for screens that don't set their own: phones stay upright, tablets turn freely. */
export const setToDefaultOrientation = () => {
  if (enableAllOrientation()) orientation.unlock();
  else orientation.lockToPortrait();
};

export const useOrientation = (): Orientation =>
  isOrientationLandscape(useWindowDimensions()) ? 'LANDSCAPE' : 'PORTRAIT';

const controls = {
  lockToLandscape: orientation.lockToLandscape,
  lockToPortrait: orientation.lockToPortrait,
  unlockAllOrientations: orientation.unlock,
  setToDefaultOrientation,
};

/** The props from `connectOrientation`. A component that changes the orientation must reset it to the default afterwards. */
export type OrientationProps = typeof controls & { orientation: Orientation };

export const connectOrientation = withProps(
  'connectOrientation',
  (): OrientationProps => ({ ...controls, orientation: useOrientation() }),
);
