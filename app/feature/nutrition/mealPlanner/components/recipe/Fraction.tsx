import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** A small fraction with a slanted line. */
export const Fraction = ({ numerator, denominator }: { numerator: number; denominator: number }) => (
  <View accessibilityLabel={`${numerator}/${denominator}`} accessible style={styles.box}>
    <AnimatedLabel style={[styles.digit, styles.numerator]}>{numerator}</AnimatedLabel>
    <View style={styles.line} />
    <AnimatedLabel style={[styles.digit, styles.denominator]}>{denominator} </AnimatedLabel>
  </View>
);

const { dark } = colorTable.colors;

const styles = StyleSheet.create({
  box: { width: 18, height: 20, marginRight: 4 },
  digit: { position: 'absolute', fontSize: 10, lineHeight: 12, color: dark },
  numerator: { top: 0, left: 0 },
  denominator: { right: 0, bottom: 0 },
  line: {
    position: 'absolute',
    top: 2,
    left: 7,
    width: 1,
    height: 15,
    backgroundColor: dark,
    transform: [{ rotate: '25deg' }],
  },
});
