import { Dimensions } from 'react-native';
import { BreakPoint } from '@/ui/screen/screenSize';

const { width, height } = Dimensions.get('window');

/** The height of a video area. Its width is that of a phone in portrait, or of a column on larger screens. */
export const videoHeight = Math.round((Math.min(width, height, BreakPoint.LG) * 9) / 16);
