/*
 * Wraps the classic link button with a fixed icon size, a text variant and a choice of side for
 * the icon.
 */
import { type ImageSourcePropType, StyleSheet } from 'react-native';
import { getTypografyVariant, type TypographyVariant } from '@/common/theme/typography';
import { LinkButton as ClassicLinkButton, type LinkButtonProps } from '@/ui/buttons/LinkButton';

/**
 * The classic style props are left out, because the component sets them itself. Colours can still
 * be changed through `linkColors`.
 */
type Props = Pick<LinkButtonProps, 'text' | 'onPress' | 'disabled' | 'linkColors' | 'testID'> & {
  icon?: ImageSourcePropType;
  iconPosition?: 'left' | 'right';
  typographyVariant?: TypographyVariant;
};

/** The link button of the redesigned look. */
export const LinkButton = ({ iconPosition = 'left', typographyVariant = 'h6', ...rest }: Props) => {
  // On the right, the reversed row puts the icon after the text, so its gap of 4 has to move to
  // its left side.
  const isRight = iconPosition === 'right';
  return (
    <ClassicLinkButton
      {...rest}
      iconStyle={[styles.icon, isRight ? styles.afterText : styles.beforeText]}
      linkButtonStyle={isRight && styles.iconLast}
      textStyle={getTypografyVariant(typographyVariant)}
    />
  );
};

const styles = StyleSheet.create({
  icon: { width: 16, height: 16, marginTop: 2 },
  beforeText: { marginRight: 4 },
  afterText: { marginLeft: 4 },
  iconLast: { flexDirection: 'row-reverse' },
});
