import { isTablet } from '@/ui/screen/device';

/** Of a recipe's photo or video. */
export const MEDIA_HEIGHT = isTablet() ? 500 : 250;
