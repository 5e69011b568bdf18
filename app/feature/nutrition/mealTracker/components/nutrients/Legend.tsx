/*
 * Lists the three macros with a coloured dot each, without props, so it also names macros that
 * have no slice in the ring.
 */
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/**
 * `slices.ts` reads the same three colours, which keeps the dots and the slices in step.
 */
const { carb, fat, protein } = colorTable.meal;
const { carbsText, fatText, proteinText } = strings.meals;

/**
 * The names double as React keys and must differ from each other.
 */
const entries = [
  { name: proteinText, color: protein },
  { name: carbsText, color: carb },
  { name: fatText, color: fat },
];

/** The colours of the macros in the chart. */
export const Legend = () => (
  <View style={styles.legend}>
    {entries.map(({ name, color }) => (
      <View key={name} style={styles.entry}>
        <View style={[styles.swatch, { backgroundColor: color }]} />
        <AnimatedLabel style={styles.name}>{name}</AnimatedLabel>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  legend: { alignItems: 'flex-start', gap: 8 },
  entry: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  swatch: { width: 12, height: 12, borderRadius: 6 },
  name: { fontSize: 13, color: colorTable.colors.dark },
});
