import { type ScaledSize, useWindowDimensions } from 'react-native';
import { orientation } from '@/platform/orientation/orientation';
import { isTablet } from '@/ui/screen/device';
import { withProps } from '@/ui/screen/withProps';

export type Orientation = 'PORTRAIT' | 'LANDSCAPE';

export const isOrientationLandscape = ({ width, height }: Pick<ScaledSize, 'width' | 'height'>) => width > height;

export const enableAllOrientation = isTablet;

/** How the app turns where a screen asks for nothing else: phones stay upright, tablets turn freely. */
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

/** What `connectOrientation` gives a component. Who turns the screen sets it back to the default when done. */
export type OrientationProps = typeof controls & { orientation: Orientation };

export const connectOrientation = withProps(
  'connectOrientation',
  (): OrientationProps => ({ ...controls, orientation: useOrientation() }),
);
