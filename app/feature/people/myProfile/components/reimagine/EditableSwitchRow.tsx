import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors } from '@/common/theme/colors';
import type { EditSwitchRow } from '@/ui/form/EditSwitchRow';
import { SwitchTheme } from '@/ui/form/SwitchTheme';
import { P } from '@/ui/text/Typography';

type Props = Omit<ComponentProps<typeof EditSwitchRow>, 'title'> & {
  /** Adds space below the row. */
  marginBottom?: boolean;
};

export const EditableSwitchRow = ({ label, value, onChange, marginBottom = true }: Props) => (
  <View style={[styles.row, marginBottom && styles.space]}>
    <P style={styles.label}>{label}</P>
    <SwitchTheme accessibilityLabel={label} onValueChange={onChange} value={value} />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: 44 },
  space: { marginBottom: 12 },
  label: { flexShrink: 1, color: colors.neutral[500] },
});
