/*
 * Draws a full-width button that is only centred, coloured text, without a border or ground of its
 * own. The text's colour comes from the theme through `getButtonLinkTextColor`, which is also
 * given `red2`.
 */
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { useTheme } from '@/common/theme/theme';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { getButtonLinkTextColor } from '@/ui/navbar/themeColorGetters';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { text: string; onPress: () => void; testID?: string };

/** The last button on a settings page, such as "Sign out". It stands out less than other buttons. */
export const XolRemoveButton = ({ text, onPress, testID }: Props) => {
  const color = getButtonLinkTextColor(useTheme(), colorTable.colors.red2);
  return (
    <View style={styles.block}>
      <Touchable onPress={onPress} testID={getTestID(testID) ?? getTestID(TEST_ID.BUTTONS.REMOVE_BUTTON, text)}>
        <View style={styles.button}>
          <AnimatedLabel style={[styles.text, { color }]}>{text}</AnimatedLabel>
        </View>
      </Touchable>
    </View>
  );
};

/**
 * The vertical padding of `button` lies inside the `Touchable` and enlarges the area that can be
 * pressed. The padding of `block` lies outside it and only keeps a distance from the surroundings.
 */
const styles = StyleSheet.create({
  block: { width: '100%', paddingHorizontal: 20, paddingBottom: 10 },
  button: { paddingVertical: 15 },
  text: { fontSize: 15, fontWeight: '400', textAlign: 'center' },
});
