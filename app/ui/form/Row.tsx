import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

/** Puts the first child at the left and the last one at the right. */
export const Row = ({ children }: { children?: ReactNode }) => <View style={styles.row}>{children}</View>;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
});
