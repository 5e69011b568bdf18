import { StyleSheet, type ViewStyle } from 'react-native';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { changeOpacity, parseColor } from '@/common/theme/colorUtils';
import type { Theme } from '@/common/theme/types';
import type { TypographyVariant } from '@/common/theme/typography';
import { deepMerge } from '@/core/store/deepMerge';
import { firstColor } from '@/ui/buttons/linkColors';
import {
  getButtonColor,
  getButtonLinkTextColor,
  getButtonLinkTextDisabledColor,
  getButtonTextColor,
} from '@/ui/navbar/themeColorGetters';

export const ButtonStyles = { Sizes: { Small: 'Small', ExtraLarge: 'ExtraLarge' } } as const;
export type ButtonSize = keyof typeof ButtonStyles.Sizes;

/** How a button looks in one of its states. */
export type ButtonLook = {
  backgroundColor?: string;
  /** The colour of the label and the icons. */
  controlColor?: string;
  borderWidth?: number;
  borderColor?: string;
  /** Draws this background on top of the idle button's background, instead of replacing it. */
  overlay?: boolean;
};

export type ButtonStyle = {
  typographyVariant?: TypographyVariant;
  /** Overrides the styles that the button's size sets. */
  size?: ViewStyle;
  idle: ButtonLook;
  pressed: ButtonLook;
  disabled: ButtonLook;
};

const { black, gray, transparent, white } = colors;
const { lightBlue, lightBlueWithOpacity } = colorTable.colors;
const shade = changeOpacity(black, 0.2);

export const createFilledStyle = (theme: Theme, overrides?: Partial<ButtonStyle>) => {
  const backgroundColor = parseColor(getButtonColor(theme), lightBlue);
  const controlColor = parseColor(getButtonTextColor(theme), white);
  return deepMerge<ButtonStyle>(
    {
      idle: { backgroundColor, controlColor },
      pressed: { overlay: true, backgroundColor: shade, controlColor },
      disabled: {
        backgroundColor: changeOpacity(backgroundColor, 0.6),
        controlColor: changeOpacity(controlColor, 0.6),
      },
    },
    overrides,
  );
};

export const createOutlineStyle = (overrides?: Partial<ButtonStyle>) => {
  const outline = { backgroundColor: transparent, borderWidth: StyleSheet.hairlineWidth };
  return deepMerge<ButtonStyle>(
    {
      typographyVariant: 'sp',
      idle: { ...outline, controlColor: black, borderColor: black },
      pressed: { overlay: true, backgroundColor: shade, controlColor: black },
      disabled: { ...outline, controlColor: shade, borderColor: shade },
    },
    overrides,
  );
};

export const createTextStyle = (overrides?: Partial<ButtonStyle>) =>
  deepMerge<ButtonStyle>(
    {
      typographyVariant: 'sp',
      idle: { backgroundColor: transparent, controlColor: black },
      pressed: { backgroundColor: changeOpacity(black, 0.05), controlColor: black },
      disabled: { backgroundColor: gray[200], controlColor: shade },
    },
    overrides,
  );

export const createLinkStyle = (theme: Theme, overrides?: Partial<ButtonStyle>) => {
  // Usually this is the link colour with a low opacity. Don't use `parseColor` here: it removes the opacity, and a disabled
  // link would look like an idle one.
  const controlColor = firstColor(getButtonLinkTextDisabledColor(theme)) ?? lightBlueWithOpacity;
  const faded = { backgroundColor: transparent, controlColor };
  const link: Partial<ButtonStyle> = {
    typographyVariant: 'h6',
    size: { paddingHorizontal: 0, paddingVertical: 0, minWidth: 0 },
    idle: { controlColor: parseColor(getButtonLinkTextColor(theme), lightBlue) },
    pressed: faded,
    disabled: faded,
  };
  return createTextStyle(deepMerge(link, overrides));
};
