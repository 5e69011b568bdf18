import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { getButtonLinkTextColor, getReadable } from '@/ui/navbar/themeColorGetters';

const { black, lightBlue3 } = colorTable.colors;

/** The theme's link colour, or a lighter one if that isn't readable on black. */
export const useLinkOnBlack = () => getReadable(black, getButtonLinkTextColor(useTheme()), lightBlue3);
