import { useWindowDimensions } from 'react-native';
import { APPBAR_HEIGHT } from '@/ui/navbar/appBarLayout';

/** How much of the circle's area stays when the records are read. */
const RATIO = 0.5;

/** The measures of a celebration, which all follow from the window's height. */
export const useSummarySizes = () => {
  const { height, width } = useWindowDimensions();
  const backgroundHeight = 0.7 * height;
  const circleSize = 0.4 * height;
  return {
    height,
    width,
    /** Of the area with the circle and the badge. */
    backgroundHeight,
    /** Of the badge. */
    circleSize,
    /** Of the activity on it. */
    iconSize: 0.25 * circleSize,
    /** How far the area moves up with the content. */
    scrollDistance: backgroundHeight * (1 - RATIO) - APPBAR_HEIGHT,
  };
};
