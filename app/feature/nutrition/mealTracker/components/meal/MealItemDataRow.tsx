import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

/** The row beside a meal's photo: texts on one side, buttons on the other. */
export const MealItemDataRow = ({ children }: { children?: ReactNode }) => <View style={styles.row}>{children}</View>;

const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row', alignItems: 'flex-start', justifyContent: 'space-between' },
});
