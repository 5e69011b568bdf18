import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

/** What stands beside a meal's picture: its texts at one end, its buttons at the other. */
export const MealItemDataRow = ({ children }: { children?: ReactNode }) => <View style={styles.row}>{children}</View>;

const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row', alignItems: 'flex-start', justifyContent: 'space-between' },
});
