/*
 * Draws a bar with a fixed text on the left and a cancel link on the right; it keeps no state, so
 * leaving the edit is up to `onCancel`.
 */
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { LinkButton } from '@/ui/buttons/LinkButton';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** Shows that the composer contains a message that was already sent. */
export const EditMessage = ({ onCancel }: { onCancel: () => void }) => (
  <View style={styles.bar}>
    <AnimatedLabel style={styles.text}>Editing message</AnimatedLabel>
    <LinkButton onPress={onCancel} text="Cancel" />
  </View>
);

/**
 * Has to come before `styles`, which reads both colors while the module loads.
 */
const { gray3, listSeparatorColor } = colorTable.colors;

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 16,
    borderTopWidth: 1,
    borderColor: listSeparatorColor,
  },
  text: { fontSize: 15, color: gray3 },
});
