import { StyleSheet, View } from 'react-native';
import { getHours, getMinutesRemain } from '@/common/dates/timeHelpers';
import { colorTable } from '@/common/theme/colorTable';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** Shows seconds as hours and minutes. A part that is 0 is left out. */
export const DurationWithUnit = ({ value }: { value: number }) => {
  const parts = [
    { count: getHours(value), unit: 'h' },
    { count: getMinutesRemain(value), unit: 'm' },
  ];
  return (
    <View style={styles.row}>
      {parts
        .filter(({ count }) => count > 0)
        .map(({ count, unit }) => (
          <View key={unit} style={styles.row}>
            <AnimatedLabel style={styles.count}>{count}</AnimatedLabel>
            <AnimatedLabel style={styles.unit}>{unit}</AnimatedLabel>
          </View>
        ))}
    </View>
  );
};

const { dark } = colorTable.colors;

const styles = StyleSheet.create({
  // Aligns the units with the top of the numbers.
  row: { flexDirection: 'row', alignItems: 'flex-start', gap: 2 },
  count: { fontSize: 26, lineHeight: 32, fontWeight: '500', color: dark },
  unit: { fontSize: 13, lineHeight: 20, color: dark },
});
