/*
 * Shows a centred line of text on white, in the animated label that the caller's `text` fills; it
 * keeps no state of its own.
 */
import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** Explains which days can be selected below. */
export const Subtitle = ({ text }: { text: string }) => <AnimatedLabel style={styles.text}>{text}</AnimatedLabel>;

const styles = StyleSheet.create({
  text: {
    padding: 10,
    fontSize: 17,
    textAlign: 'center',
    color: colorTable.colors.grayAluminium,
    backgroundColor: colorTable.colors.white,
  },
});
