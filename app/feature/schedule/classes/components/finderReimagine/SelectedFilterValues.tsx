/*
 * Shows each selected filter of the redesigned search as a small rounded label, in a row that
 * wraps.
 */
import { StyleSheet, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import { useAppSelector } from '@/core/store/select';
import { redesigned } from '@/feature/schedule/classes/generations';
import { Cp } from '@/ui/text/Typography';

/** The selected filters, without the date, which is shown above. */
export const SelectedFilterValues = () => {
  // Taken out by name just to keep it out of `selected`, so a filter added to the selector appears
  // here without further changes.
  const { selectedDateRange, ...selected } = useAppSelector(redesigned.filters.getSelectedFilters);
  // Drops filters without a value, which would otherwise appear as empty labels. The remaining
  // ones keep the order of the selector's keys.
  const values = Object.entries(selected).filter(([, value]) => value);
  return (
    <View style={styles.row}>
      {values.map(([key, value]) => (
        <Cp key={key} numberOfLines={1} style={styles.value}>
          {value}
        </Cp>
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', gap: 6, paddingHorizontal: 16, paddingVertical: 10 },
  value: {
    maxWidth: '100%',
    paddingHorizontal: 10,
    paddingVertical: 4,
    borderRadius: 12,
    overflow: 'hidden',
    color: colors.neutral[500],
    backgroundColor: colors.gray[200],
  },
});
