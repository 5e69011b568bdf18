import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

type Props = { children?: ReactNode; pushRight?: boolean };

export const MealFoodRow = ({ children, pushRight = false }: Props) => (
  <View style={[styles.row, pushRight && styles.right]}>{children}</View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  right: { marginLeft: 'auto' },
});
