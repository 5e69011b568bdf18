import { StyleSheet, View } from 'react-native';
import { RowFrame } from '@/feature/training/workoutTracker/components/edit/RowFrame';
import type { EditListRow } from '@/feature/training/workoutTracker/components/edit/rows';

/** The last row of an exercise or a group. */
export const ItemEnd = (row: EditListRow) => (
  <RowFrame end row={row}>
    <View style={styles.end} />
  </RowFrame>
);

const styles = StyleSheet.create({ end: { height: 4 } });
