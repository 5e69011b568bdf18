import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { RowTitle } from '@/feature/progress/bodyStats/components/RowTitle';

type Props = { title: string; valid?: boolean; children: ReactNode };

/** A row of a form with the value at its right end. */
export const OptionRow = ({ title, valid = true, children }: Props) => (
  <View style={styles.row}>
    <RowTitle style={[styles.title, !valid && styles.invalid]}>{title}</RowTitle>
    {children}
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 44,
    borderBottomWidth: 1,
    borderColor: colorTable.colors.listSeparatorColor,
  },
  title: { flex: 1 },
  invalid: { color: colorTable.colors.inputError },
});
