import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

/** Puts its first part at the left and its last one at the right. */
export const Row = ({ children }: { children?: ReactNode }) => <View style={styles.row}>{children}</View>;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
