import { getScreenSize, SCREEN_SIZES } from '@/ui/screen/screenSize';

const scales: Partial<Record<string, number>> = { [SCREEN_SIZES.LG]: 1.6, [SCREEN_SIZES.XL]: 1.8 };

/** How large the landscapes are drawn in this window. */
export const calculateScale = () => scales[getScreenSize()] ?? 1;
