/*
 * Draws a red text in a white, rounded `Touchable`, inside a strip that pads and centres it. A
 * press calls `onPress` directly, so a caller that wants a confirmation must ask for it there.
 */
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { text: string; onPress: () => void; testID?: string };

/** The button at the bottom of a screen that deletes the item shown on the screen. */
export const RemoveButton = ({ text, onPress, testID }: Props) => (
  <View style={styles.strip}>
    <Touchable onPress={onPress} testID={getTestID(testID) ?? getTestID(TEST_ID.BUTTONS.REMOVE_BUTTON, text)}>
      <View style={styles.button}>
        <AnimatedLabel style={styles.text}>{text}</AnimatedLabel>
      </View>
    </Touchable>
  </View>
);

const { lightGray, red1, white } = colorTable.colors;

/**
 * In a parent 600 wide, the strip stops at 480 and the button gets 448 after the padding. The
 * radius is half of `minHeight`, so a button of 44 has fully round ends.
 */
const styles = StyleSheet.create({
  strip: { width: '100%', maxWidth: 480, alignSelf: 'center', paddingHorizontal: 16, paddingVertical: 12 },
  button: {
    minHeight: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 22,
    borderColor: lightGray,
    backgroundColor: white,
  },
  text: { color: red1, fontSize: 17, textAlign: 'center' },
});
