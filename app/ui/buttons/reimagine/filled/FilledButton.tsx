/*
 * Draws a `ButtonBase` in the theme's button colours, with a label font that depends on the size.
 */
import { useMemo } from 'react';
import { useTheme } from '@/common/theme/theme';
import { ButtonBase, type ButtonProps } from '@/ui/buttons/reimagine/filled/ButtonBase';
import { ButtonStyles, createFilledStyle } from '@/ui/buttons/reimagine/filled/buttonStyles';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { textOf } from '@/ui/text/AnimatedLabel';

export const FilledButton = ({ buttonStyle, size, testID, ...rest }: ButtonProps) => {
  const theme = useTheme();
  const style = useMemo(() => {
    // A missing size gets `h6` too, which fits the `Small` that `ButtonBase` falls back to.
    const typographyVariant = size === ButtonStyles.Sizes.ExtraLarge ? 'h5' : 'h6';
    // `buttonStyle` is spread last, so its own `typographyVariant` wins.
    return createFilledStyle(theme, { typographyVariant, ...buttonStyle });
  }, [theme, size, buttonStyle]);
  return (
    <ButtonBase
      {...rest}
      buttonStyle={style}
      size={size}
      testID={getTestID(testID) ?? getTestID(TEST_ID.BUTTONS.STYLED_BUTTON, textOf(rest.children))}
    />
  );
};
