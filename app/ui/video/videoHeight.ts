import { Dimensions } from 'react-native';
import { BreakPoint } from '@/ui/screen/screenSize';

const { width, height } = Dimensions.get('window');

/** Of a video area as wide as an upright phone, or as a column of text on larger screens. */
export const videoHeight = Math.round((Math.min(width, height, BreakPoint.LG) * 9) / 16);
