import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

export const StatsRowFrame = ({ children }: { children: ReactNode }) => <View style={styles.row}>{children}</View>;

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', width: '100%', minHeight: 30 } });
