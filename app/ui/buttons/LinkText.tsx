import type { StyleProp, TextStyle } from 'react-native';
import { useLinkColors, usePressColor } from '@/ui/buttons/linkColors';
import { AnimatedLabel } from '@/ui/text/AnimatedLabel';

export type LinkTextProps = {
  text: string;
  onPress?: () => void;
  /** If this style sets a colour, the link keeps that colour while it is pressed. */
  style?: StyleProp<TextStyle>;
  textColor?: string;
  pressedColor?: string;
  testID?: string;
};

/** A text link. It can also be used in the middle of another text. */
export const LinkText = ({ text, onPress, style, testID, ...colors }: LinkTextProps) => {
  const { textColor, pressedColor } = useLinkColors(colors);
  const { color, pressIn, pressOut } = usePressColor(textColor, pressedColor);
  return (
    <AnimatedLabel
      suppressHighlighting
      onPress={onPress}
      onStartShouldSetResponder={() => true}
      onResponderGrant={pressIn}
      onResponderRelease={pressOut}
      onResponderTerminate={pressOut}
      style={[{ fontSize: 16, color }, style]}
      testID={testID}
    >
      {text}
    </AnimatedLabel>
  );
};
