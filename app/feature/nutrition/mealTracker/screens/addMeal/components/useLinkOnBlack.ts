import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { getButtonLinkTextColor, getReadable } from '@/ui/navbar/themeColorGetters';

const { black, lightBlue3 } = colorTable.colors;

/** The theme's link colour, unless it is too dark for a black ground. */
export const useLinkOnBlack = () => getReadable(black, getButtonLinkTextColor(useTheme()), lightBlue3);
