/*
 * Puts a styled label inside a `Touchable`, which handles presses and dims the text. The look
 * comes from separate props for colour, size and weight, with `style` on top. The text also forms
 * the default test id, so changing it changes the id unless `testID` is given.
 */
import { type GestureResponderEvent, type StyleProp, StyleSheet, type TextStyle } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

export type PureButtonProps = {
  text?: string;
  textColor?: string;
  textSize?: number;
  textWeight?: TextStyle['fontWeight'];
  /** 0 means no limit. */
  numberOfLines?: number;
  /**
   * Styles the label, not the touch area, and wins over the props above: `textSize` 14 with a
   * `fontSize` of 18 here gives 18.
   */
  style?: StyleProp<TextStyle>;
  disabled?: boolean;
  onPress?: (event: GestureResponderEvent) => void;
  testID?: string;
};

/** A button that consists of its text only. */
export const PureButton = ({
  text = '',
  textColor = colorTable.colors.white,
  textSize = 14,
  textWeight = '300',
  numberOfLines = 0,
  style,
  testID,
  ...rest
}: PureButtonProps) => (
  <Touchable {...rest} testID={getTestID(testID) ?? getTestID(TEST_ID.BUTTONS.PURE_BUTTON, text)}>
    <AnimatedLabel
      numberOfLines={numberOfLines}
      style={[styles.text, { color: textColor, fontSize: textSize, fontWeight: textWeight }, style]}
    >
      {text}
    </AnimatedLabel>
  </Touchable>
);

const styles = StyleSheet.create({ text: { fontStyle: 'normal', letterSpacing: 0, textAlign: 'center' } });
