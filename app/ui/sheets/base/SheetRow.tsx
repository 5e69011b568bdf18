import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

export const SheetRow = ({ children }: { children: ReactNode }) => <View style={styles.row}>{children}</View>;

const styles = StyleSheet.create({ row: { flex: 1, flexDirection: 'row', alignItems: 'center' } });
