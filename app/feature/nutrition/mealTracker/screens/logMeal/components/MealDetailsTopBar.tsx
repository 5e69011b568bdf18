import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { ListDivider } from '@/ui/list/ListDivider';

/** A bar at the top of a new meal, with its items at the left and right edge. */
export const MealDetailsTopBar = ({ children }: { children: ReactNode }) => (
  <View>
    <View style={styles.bar}>{children}</View>
    <ListDivider color={colorTable.colors.gray6} />
  </View>
);

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: 48,
    paddingHorizontal: 16,
  },
});
