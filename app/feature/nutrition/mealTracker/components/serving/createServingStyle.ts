/*
 * Builds one set of styles per theme, in which the small and large variants share their colors and
 * shape.
 */
import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import type { Theme } from '@/common/theme/types';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';

/** The style of the buttons and inputs for amounts. Pass it to `useTheme`. */
export const createServingStyle = (theme: Theme) => {
  const text = { color: getButtonLinkTextColor(theme), textAlign: 'center' } as const;
  // The radius of 24 is more than half of either height, 12 and 20, so the ends are fully round.
  // `as const` keeps literal types like 'row', which `StyleSheet.create` demands.
  const bubble = {
    flexDirection: 'row',
    flexShrink: 0,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: colorTable.colors.lightGray,
    borderRadius: 24,
  } as const;
  return StyleSheet.create({
    bubble: { ...bubble, height: 24 },
    largeBubble: { ...bubble, height: 40 },
    text: { ...text, flex: 1, fontSize: 13 },
    largeText: { ...text, flex: 1, fontSize: 17 },
    fractionText: { ...text, fontSize: 17 },
    largeFractionText: { ...text, fontSize: 21 },
    disabled: { opacity: 0.5 },
  });
};
