import { isTablet } from '@/ui/screen/device';

/** The height of a recipe's photo or video. */
export const MEDIA_HEIGHT = isTablet() ? 500 : 250;
