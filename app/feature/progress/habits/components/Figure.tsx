/*
 * Lays out one statistic as a row: labels on the left, then the number and its unit.
 */
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/**
 * A value of 0 is still shown. An empty subLabel is treated like a missing one and takes up no
 * line.
 */
type Props = { label: string; subLabel?: string; value: number; unit: string };

/** A number with its label and unit. */
export const Figure = ({ label, subLabel, value, unit }: Props) => (
  <View style={styles.row}>
    <View style={styles.labels}>
      <AnimatedLabel style={styles.label}>{label}</AnimatedLabel>
      {!!subLabel && <AnimatedLabel style={styles.small}>{subLabel}</AnimatedLabel>}
    </View>
    <AnimatedLabel style={styles.value}>{value}</AnimatedLabel>
    <AnimatedLabel style={[styles.small, styles.unit]}>{unit}</AnimatedLabel>
  </View>
);

const { dark, gray } = colorTable.colors;

/**
 * The labels take the free width and unit has a fixed one, so the numbers of stacked rows end at
 * the same position.
 */
const styles = StyleSheet.create({
  row: { minHeight: 64, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 16, paddingVertical: 8 },
  labels: { flex: 1, gap: 2 },
  label: { fontSize: 17, color: dark },
  small: { fontSize: 13, color: gray },
  value: { fontSize: 27, color: dark },
  unit: { width: 36, marginTop: 8, marginLeft: 4 },
});
