import { Dimensions, type KeyboardMetrics } from 'react-native';

/**
 * How much of the screen an iPhone's keyboard takes. An iPad with keys of its own shows a low bar, and may tell of a whole
 * keyboard, most of it below the screen.
 */
export const heightInSight = ({ height, screenY }: KeyboardMetrics) =>
  Math.min(height, Dimensions.get('screen').height - screenY);
