import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { column } from '@/ui/screen/screenSize';

/** The row above a list that contains the search field. */
export const SearchRow = ({ children }: { children: ReactNode }) => <View style={styles.row}>{children}</View>;

const styles = StyleSheet.create({ row: { ...column, paddingHorizontal: 16, paddingVertical: 8 } });
