import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import type { EditListRow } from '@/feature/training/workoutTracker/components/edit/rows';
import { useSetName } from '@/feature/training/workoutTracker/components/edit/useSetName';
import Label from '@/ui/text/AnimatedLabel';

/** The number of a set. Empty within a group, where each set has a header. */
export const SetTitle = (row: EditListRow) => {
  const name = useSetName(row);
  if (row.superSetID) return <View style={styles.cell} />;
  return <Label style={[styles.cell, styles.text]}>{`${name.toUpperCase()} ${row.setIndex + 1}`}</Label>;
};

const styles = StyleSheet.create({
  cell: { width: 52 },
  text: { fontSize: 14, fontWeight: 'bold', textAlign: 'center', color: colorTable.colors.labelTextColor },
});
