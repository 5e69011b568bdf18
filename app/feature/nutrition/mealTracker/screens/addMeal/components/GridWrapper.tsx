import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

export const GridWrapper = ({ children }: { children: ReactNode }) => <View style={styles.grid}>{children}</View>;

const styles = StyleSheet.create({ grid: { flex: 1, paddingHorizontal: 8 } });
