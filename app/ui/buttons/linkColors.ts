import { useState } from 'react';
import { Animated, Easing, processColor } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { animate } from '@/ui/kit/motion/animate';

/** The colours of a link. The theme's colours are the defaults. */
export type LinkColors = { textColor?: string | null; pressedColor?: string | null; disabledColor?: string | null };

const { lightBlue, lightBlue3, lightBlueWithOpacity, white } = colorTable.colors;

export const linkOnDark: LinkColors = { textColor: lightBlue3, pressedColor: white };

/**
 * Returns the first valid colour. The colours in a business's theme can be any text, and animating to an invalid colour throws
 * an error.
 */
export const firstColor = (...colors: (string | null | undefined)[]) =>
  colors.find((color) => typeof processColor(color ?? undefined) === 'number');

export const useLinkColors = ({ textColor, pressedColor, disabledColor }: LinkColors = {}) => {
  const themed = useTheme().buttons.link?.text;
  return {
    textColor: firstColor(textColor, themed?.color) ?? lightBlue,
    pressedColor: firstColor(pressedColor, themed?.pressedColor) ?? lightBlue,
    disabledColor: firstColor(disabledColor, themed?.disabledColor) ?? lightBlueWithOpacity,
  };
};

/** Returns an animated colour. It changes to the pressed colour at once, and fades back when the touch ends. */
export const usePressColor = (restColor: string, pressedColor: string) => {
  const [press] = useState(() => new Animated.Value(0));
  return {
    color: press.interpolate({ inputRange: [0, 1], outputRange: [restColor, pressedColor] }),
    pressIn: () => press.setValue(1),
    pressOut: () =>
      animate(press, { toValue: 0, duration: 150, easing: Easing.linear, useNativeDriver: false }).start(),
  };
};
