import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { BreakPoint } from '@/ui/screen/screenSize';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** A form row with a label on the left and the selected value on the right. */
export const FormRow = ({ label, children }: { label: string; children: ReactNode }) => (
  <View style={styles.row}>
    <AnimatedLabel style={styles.label}>{label}</AnimatedLabel>
    {children}
  </View>
);

const styles = StyleSheet.create({
  row: {
    width: '100%',
    maxWidth: BreakPoint.LG,
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    paddingHorizontal: 16,
  },
  label: { flexShrink: 1, fontSize: 17, color: colorTable.colors.dark },
});
