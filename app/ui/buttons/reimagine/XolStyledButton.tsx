/*
 * Draws a pill with optional content before and after its label, coloured by the theme. The styles
 * are built from the theme, and the caller's `buttonStyle` and `textStyle` are put on top. The
 * pill has a fixed height unless the label follows a large font size.
 */
import { StyleSheet } from 'react-native';
import { colors } from '@/common/theme/colors';
import { useTheme } from '@/common/theme/theme';
import type { Theme } from '@/common/theme/types';
import { FeedbackTouchable } from '@/ui/buttons/FeedbackTouchable';
import type { StyledButtonProps } from '@/ui/buttons/StyledButton';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { useLargeText } from '@/ui/text/FontScalingProvider';
import { Sp } from '@/ui/text/Typography';

/** The redesigned version of `StyledButton`. */
export const XolStyledButton = ({
  text = '',
  textStyle,
  buttonStyle,
  children,
  rightComponent,
  rippleColor = colors.neutral[500],
  testID,
  ...rest
}: StyledButtonProps) => {
  const { styles } = useTheme(buildStyles);
  // The order of the styles matters: `growing` has to follow `body` to replace its height, and
  // `buttonStyle` comes last so that it can override both. Without a usable `testID`, the ID is
  // made from the label.
  return (
    <FeedbackTouchable
      {...rest}
      ripple={{ color: rippleColor, borderless: true }}
      style={[styles.body, useLargeText() && styles.growing, buttonStyle]}
      testID={getTestID(testID) ?? getTestID(TEST_ID.BUTTONS.STYLED_BUTTON, text)}
    >
      {children}
      <Sp style={[styles.text, textStyle]}>{text}</Sp>
      {rightComponent}
    </FeedbackTouchable>
  );
};

/**
 * The fixed colours are used only if the theme's value is null or undefined.
 */
const buildStyles = ({ buttons }: Theme) =>
  StyleSheet.create({
    body: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      height: 48,
      minWidth: 164,
      paddingHorizontal: 12,
      borderRadius: 30,
      backgroundColor: buttons.general.backgroundColor ?? colors.blue[600],
    },
    // Large text can need a second line.
    growing: { height: 'auto', minHeight: 48 },
    text: { flexShrink: 1, textAlign: 'center', color: buttons.general.text.color ?? colors.white },
  });
