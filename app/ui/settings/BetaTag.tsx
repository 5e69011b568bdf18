/*
 * Draws a small "BETA" label on a coloured pill. The caller's `style` comes last, so it can
 * override the margin.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** Marks a feature that is still being tested. */
export const BetaTag = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <View style={[styles.tag, style]}>
    <AnimatedLabel style={styles.text}>BETA</AnimatedLabel>
  </View>
);

const { orangeText, white } = colorTable.colors;

/**
 * Line height 13 plus padding 4 makes 17, so a radius of 10 rounds the ends fully.
 */
const styles = StyleSheet.create({
  tag: { marginLeft: 8, paddingHorizontal: 7, paddingVertical: 2, borderRadius: 10, backgroundColor: orangeText },
  text: { fontSize: 10, lineHeight: 13, fontWeight: '700', color: white },
});
