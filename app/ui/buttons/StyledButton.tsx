/*
 * Lays out optional content, a label and more optional content in a row inside a
 * `FeedbackTouchable`, which supplies the platform's touch feedback. The base look is built from
 * the theme, and the caller's styles are applied after it. `PrimaryButton` relies on this order to
 * set its own colours.
 */
import type { ReactNode } from 'react';
import { type GestureResponderEvent, type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { useTheme } from '@/common/theme/theme';
import type { Theme } from '@/common/theme/types';
import { FeedbackTouchable } from '@/ui/buttons/FeedbackTouchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { getButtonColor, getButtonTextColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

export type StyledButtonProps = {
  text?: string;
  textStyle?: StyleProp<TextStyle>;
  /**
   * On Android, `FeedbackTouchable` splits this style: margins, widths and position go to an outer
   * view, the rest to the pressable inside. The outer view clips the ripple with `borderRadius`,
   * so change the rounding through that property.
   */
  buttonStyle?: StyleProp<ViewStyle>;
  /** Drawn before the label. */
  children?: ReactNode;
  /** Drawn after the label. */
  rightComponent?: ReactNode;
  onPress?: (event: GestureResponderEvent) => void;
  /** Ignores presses, but doesn't change the look. Pass the look of a disabled button in `buttonStyle`. */
  disabled?: boolean;
  /** The colour of the touch ripple on Android. */
  rippleColor?: string;
  testID?: string;
};

export const StyledButton = ({
  text = '',
  textStyle,
  buttonStyle,
  children,
  rightComponent,
  rippleColor = 'rgba(85, 85, 85, 0.8)',
  testID,
  ...rest
}: StyledButtonProps) => {
  const { styles } = useTheme(buildStyles);
  return (
    <FeedbackTouchable
      {...rest}
      ripple={{ color: rippleColor }}
      style={[styles.body, buttonStyle]}
      testID={getTestID(testID) ?? getTestID(TEST_ID.BUTTONS.STYLED_BUTTON, text)}
    >
      {children}
      <AnimatedLabel style={[styles.text, textStyle]}>{text}</AnimatedLabel>
      {rightComponent}
    </FeedbackTouchable>
  );
};

/**
 * `flexShrink` lets a long label wrap instead of pushing its neighbours out of the row. At the
 * minimum width of 164, the padding leaves 140 for the content.
 */
const buildStyles = (theme: Theme) =>
  StyleSheet.create({
    body: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      minWidth: 164,
      paddingVertical: 10,
      paddingHorizontal: 12,
      borderRadius: 100,
      backgroundColor: getButtonColor(theme),
    },
    text: {
      flexShrink: 1,
      fontSize: 16,
      fontWeight: 'normal',
      fontStyle: 'normal',
      letterSpacing: 0,
      textAlign: 'center',
      color: getButtonTextColor(theme),
    },
  });
