import { getScreenSize, SCREEN_SIZES } from '@/ui/screen/screenSize';

const scales: Partial<Record<string, number>> = { [SCREEN_SIZES.LG]: 1.6, [SCREEN_SIZES.XL]: 1.8 };

/** Returns the scale of the landscapes for the size of the window. */
export const calculateScale = () => scales[getScreenSize()] ?? 1;
