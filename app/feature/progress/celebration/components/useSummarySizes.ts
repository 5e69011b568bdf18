import { useWindowDimensions } from 'react-native';
import { APPBAR_HEIGHT } from '@/ui/navbar/appBarLayout';

/** The share of the circle's area that stays visible when the content is scrolled. */
const RATIO = 0.5;

/** Returns the sizes of a summary's parts. They depend on the window's height. */
export const useSummarySizes = () => {
  const { height, width } = useWindowDimensions();
  const backgroundHeight = 0.7 * height;
  const circleSize = 0.4 * height;
  return {
    height,
    width,
    /** The height of the area with the circle and the badge. */
    backgroundHeight,
    /** Width and height of the badge. */
    circleSize,
    /** Width and height of the activity's icon on the badge. */
    iconSize: 0.25 * circleSize,
    /** How far the area moves up when the content is scrolled. */
    scrollDistance: backgroundHeight * (1 - RATIO) - APPBAR_HEIGHT,
  };
};
