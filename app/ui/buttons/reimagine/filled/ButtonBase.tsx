/*
 * Draws a pressable pill from a `ButtonStyle`, which describes the idle, pressed and disabled
 * looks. The current state selects a look, and that look colours the container, the label and the
 * icons. The container and its content are computed separately from the same press state, so both
 * have to use `lookOf`. Wrappers supply a complete style and a finished test ID.
 */
import type { ReactNode } from 'react';
import { type GestureResponderEvent, Pressable, StyleSheet, View } from 'react-native';
import type { IconDefinition } from '@/common/theme/types';
import { type ButtonSize, type ButtonStyle, ButtonStyles } from '@/ui/buttons/reimagine/filled/buttonStyles';
import { Icon } from '@/ui/images/icon/Icon';
import { useWritten } from '@/ui/inputs/keyboard/useWritten';
import AnimatedLabel, { textOf } from '@/ui/text/AnimatedLabel';

export type ButtonProps = {
  /**
   * The label of the button. If it is a text, it gets the font and colour of `buttonStyle`. Any other component is drawn
   * unchanged.
   */
  children: ReactNode;
  onPress?: (event: GestureResponderEvent) => void;
  disabled?: boolean;
  size?: ButtonSize;
  /**
   * May be partial, because the wrappers merge it over their defaults. Giving only
   * `typographyVariant`, for example, keeps the default colours.
   */
  buttonStyle?: Partial<ButtonStyle>;
  /**
   * Both icons take the label's colour from the current look.
   */
  leadingIcon?: IconDefinition;
  trailingIcon?: IconDefinition;
  /** In points. */
  iconSize?: number;
  /** Screen readers read this instead of the text. */
  accessibilityLabel?: string;
  testID?: string;
};

/**
 * The base of all buttons whose look is described by a `ButtonStyle`. It uses `testID` unchanged, so callers have to call
 * `getTestID` themselves.
 */
export const ButtonBase = ({
  children,
  onPress,
  disabled = false,
  size = ButtonStyles.Sizes.Small,
  buttonStyle,
  leadingIcon,
  trailingIcon,
  iconSize = 16,
  accessibilityLabel,
  testID,
}: ButtonProps & { buttonStyle: ButtonStyle }) => {
  // Called even without `onPress`, because hooks must run in the same order on each render. The
  // `Pressable` gets the result only if there is a handler.
  const press = useWritten(onPress);
  // `disabled` is tested first, so a disabled button can't show its pressed look.
  const lookOf = (pressed: boolean) => buttonStyle[disabled ? 'disabled' : pressed ? 'pressed' : 'idle'];
  return (
    <Pressable
      accessibilityLabel={accessibilityLabel}
      accessibilityRole="button"
      disabled={disabled}
      hitSlop={8}
      onPress={onPress && press}
      style={({ pressed, hovered }) => {
        const look = lookOf(pressed);
        // An overlay look keeps the idle background and border here, and its own background is
        // drawn above them as a separate view. A filled button thus stays in its colour under the
        // pressed shade of black at 0.2.
        const { backgroundColor, borderColor, borderWidth } = look.overlay ? buttonStyle.idle : look;
        // `buttonStyle.size` follows the size's own style, so a link's `minWidth` of 0 replaces
        // the 80 of `Small`.
        return [
          styles.body,
          styles[size],
          { backgroundColor, borderColor, borderWidth },
          buttonStyle.size,
          hovered && !pressed && styles.hovered,
        ];
      }}
      testID={testID}
    >
      {({ pressed }) => {
        const { overlay, backgroundColor, controlColor } = lookOf(pressed);
        // The overlay comes first, so that it lies under the icons and the label.
        return (
          <>
            {overlay && <View style={[StyleSheet.absoluteFill, { backgroundColor }]} />}
            {leadingIcon && <Icon color={controlColor} icon={leadingIcon} size={iconSize} />}
            {textOf(children) === undefined ? (
              children
            ) : (
              <AnimatedLabel style={[styles.text, { color: controlColor }]} variant={buttonStyle.typographyVariant}>
                {children}
              </AnimatedLabel>
            )}
            {trailingIcon && <Icon color={controlColor} icon={trailingIcon} size={iconSize} />}
          </>
        );
      }}
    </Pressable>
  );
};

/**
 * `Small` and `ExtraLarge` are looked up by the value of `size`, so their names must match
 * `ButtonStyles.Sizes`. The hidden overflow cuts the overlay to the round corners.
 */
const styles = StyleSheet.create({
  body: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    borderRadius: 100,
    overflow: 'hidden',
  },
  Small: { minWidth: 80, paddingVertical: 6, paddingHorizontal: 16 },
  ExtraLarge: { minWidth: 164, minHeight: 48, paddingVertical: 8, paddingHorizontal: 24 },
  hovered: { opacity: 0.8 },
  text: { flexShrink: 1, textAlign: 'center' },
});
