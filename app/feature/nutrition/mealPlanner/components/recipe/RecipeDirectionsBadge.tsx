/*
 * Draws a number in the middle of a rounded square of 24 by 24. The number is shown as it comes,
 * so the caller counts from 1: `RecipeDirections` passes its array index plus one.
 */
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** The number of a step. */
export const RecipeDirectionsBadge = ({ index }: { index: number }) => (
  <View style={styles.badge}>
    <AnimatedLabel style={styles.number}>{index}</AnimatedLabel>
  </View>
);

const { dark, lightGray4 } = colorTable.colors;

const styles = StyleSheet.create({
  badge: {
    alignItems: 'center',
    justifyContent: 'center',
    width: 24,
    height: 24,
    borderRadius: 4,
    backgroundColor: lightGray4,
  },
  number: { fontSize: 13, color: dark },
});
