/*
 * Shows one receipt line, a name on the left and its amount on the right, with a divider below.
 * The total arrives as finished text, so the caller does the formatting.
 */
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { ListDivider } from '@/ui/list/ListDivider';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

export const ReceiptRow = ({ name, total }: { name: string; total: string }) => (
  <View>
    <View style={styles.row}>
      <AnimatedLabel style={styles.name}>{name}</AnimatedLabel>
      <AnimatedLabel style={styles.total}>{total}</AnimatedLabel>
    </View>
    <ListDivider />
  </View>
);

const { dark, gray3 } = colorTable.colors;

/**
 * The name may shrink and the total may not, so a long name wraps instead of pushing the amount
 * off the row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between', gap: 16, paddingVertical: 14 },
  name: { flexShrink: 1, fontSize: 15, lineHeight: 20, color: gray3 },
  total: { fontSize: 15, lineHeight: 20, fontWeight: 'bold', color: dark },
});
