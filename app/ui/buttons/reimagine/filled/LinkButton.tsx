/*
 * Draws a `ButtonBase` as a link, with the theme's link colours and no padding or minimum width.
 */
import { useMemo } from 'react';
import { useTheme } from '@/common/theme/theme';
import type { TypographyVariant } from '@/common/theme/typography';
import { ButtonBase, type ButtonProps } from '@/ui/buttons/reimagine/filled/ButtonBase';
import { ButtonStyles, createLinkStyle } from '@/ui/buttons/reimagine/filled/buttonStyles';
import { getTestID, TEST_ID } from '@/ui/kit/testID/table';
import { textOf } from '@/ui/text/AnimatedLabel';

/** The link button of the filled button family. It is always small. */
export const LinkButton = ({
  buttonStyle,
  variant,
  testID,
  ...rest
}: ButtonProps & { variant?: TypographyVariant }) => {
  const theme = useTheme();
  // A given `variant` wins over the `typographyVariant` in `buttonStyle`.
  const style = useMemo(
    () => createLinkStyle(theme, variant ? { ...buttonStyle, typographyVariant: variant } : buttonStyle),
    [theme, variant, buttonStyle],
  );
  // `size` follows the spread props, so a size from the caller has no effect. The test ID falls
  // back to one made from the label.
  return (
    <ButtonBase
      {...rest}
      buttonStyle={style}
      size={ButtonStyles.Sizes.Small}
      testID={getTestID(testID) ?? getTestID(TEST_ID.BUTTONS.LINK_BUTTON, textOf(rest.children))}
    />
  );
};
