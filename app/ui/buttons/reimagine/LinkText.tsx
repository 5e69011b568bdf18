/*
 * Wraps the classic link text with a neutral pressed colour and a text variant as defaults.
 */
import { colors } from '@/common/theme/colors';
import { getTypografyVariant, type TypographyVariant } from '@/common/theme/typography';
import { LinkText as ClassicLinkText, type LinkTextProps } from '@/ui/buttons/LinkText';

/**
 * `style` is left out, because the variant supplies it.
 */
type Props = Omit<LinkTextProps, 'style'> & { typographyVariant?: TypographyVariant };

/** The link text of the redesigned look. */
export const LinkText = ({ pressedColor = colors.neutral[500], typographyVariant = 'cp', ...rest }: Props) => (
  <ClassicLinkText {...rest} pressedColor={pressedColor} style={getTypografyVariant(typographyVariant)} />
);
