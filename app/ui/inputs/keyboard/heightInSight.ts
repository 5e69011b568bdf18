import { Dimensions, type KeyboardMetrics } from 'react-native';

/**
 * Returns the visible height of the keyboard on iOS. An iPad with a hardware keyboard shows only a low bar, but may report a
 * whole keyboard that is mostly below the screen.
 */
export const heightInSight = ({ height, screenY }: KeyboardMetrics) =>
  Math.min(height, Dimensions.get('screen').height - screenY);
