import { isValidElement, type ReactElement } from 'react';
import {
  Animated,
  type GestureResponderEvent,
  type ImageSourcePropType,
  type ImageStyle,
  type Insets,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  type ViewStyle,
} from 'react-native';
import { type LinkColors, useLinkColors, usePressColor } from '@/ui/buttons/linkColors';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { AnimatedLabel } from '@/ui/text/AnimatedLabel';

export type LinkButtonProps = {
  text?: string;
  /** Screen readers read this instead of the text. Required for a button with only an icon. */
  accessibilityLabel?: string;
  /** An image, which is tinted in the colour of the text, or an element, which keeps its own colours. */
  icon?: ImageSourcePropType | ReactElement;
  /** The colours of the text and the icon. Colours in `textStyle` and `iconStyle` are ignored. */
  linkColors?: LinkColors;
  textStyle?: StyleProp<TextStyle>;
  iconStyle?: StyleProp<ImageStyle>;
  linkButtonStyle?: StyleProp<ViewStyle>;
  onPress?: (event: GestureResponderEvent) => void;
  disabled?: boolean;
  hitSlop?: Insets | number;
  testID?: string;
};

/** A button that looks like a link: an icon, a text or both. */
export const LinkButton = ({
  text = '',
  icon,
  linkColors,
  textStyle,
  iconStyle,
  linkButtonStyle,
  disabled = false,
  hitSlop = 16,
  onPress,
  accessibilityLabel,
  testID,
}: LinkButtonProps) => {
  const { textColor, pressedColor, disabledColor } = useLinkColors(linkColors);
  const { color, pressIn, pressOut } = usePressColor(disabled ? disabledColor : textColor, pressedColor);
  return (
    <Touchable
      accessibilityLabel={accessibilityLabel}
      activeOpacity={1}
      disabled={disabled}
      hitSlop={hitSlop}
      onPress={onPress}
      onPressIn={pressIn}
      onPressOut={pressOut}
      style={[styles.container, linkButtonStyle]}
      testID={getTestID(testID ?? TEST_ID.BUTTONS.LINK_BUTTON, text)}
    >
      {isValidElement(icon) ? icon : icon && <Animated.Image source={icon} style={[iconStyle, { tintColor: color }]} />}
      {text !== '' && (
        <AnimatedLabel numberOfLines={1} suppressHighlighting style={[styles.text, textStyle, { color }]}>
          {text}
        </AnimatedLabel>
      )}
    </Touchable>
  );
};

const styles = StyleSheet.create({
  container: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
  text: { fontSize: 14, fontWeight: '300', fontStyle: 'normal', letterSpacing: 0, textAlign: 'center' },
});
