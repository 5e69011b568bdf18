import { StyleSheet, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import { Scp } from '@/ui/text/Typography';

/** A tag with the name of the item's type. */
export const CalendarItemTypeTag = ({ label, color }: { label: string; color: string }) => (
  <View style={[styles.tag, { backgroundColor: color }]}>
    <Scp numberOfLines={1} style={styles.label}>
      {label}
    </Scp>
  </View>
);

const styles = StyleSheet.create({
  tag: { flexShrink: 1, alignSelf: 'flex-start', paddingVertical: 2, paddingHorizontal: 8, borderRadius: 6 },
  label: { color: colors.neutral[500] },
});
