/*
 * Lays out a label with a switch at its right, below a title row that is left out when `title` is
 * empty. It keeps no state: the switch shows `value` and reports a press through `onChange`, so
 * the parent has to store the new value.
 */
import { StyleSheet } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { InfoRow } from '@/ui/form/InfoRow';
import { InfoTitle } from '@/ui/form/InfoTitle';
import { InfoWrap } from '@/ui/form/InfoWrap';
import { SwitchTheme } from '@/ui/form/SwitchTheme';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = { title?: string; label?: string; value?: boolean; onChange?: (value: boolean) => void };

export const EditSwitchRow = ({ title, label, value, onChange }: Props) => (
  <InfoWrap>
    {!!title && (
      <InfoRow>
        <InfoTitle>{title}</InfoTitle>
      </InfoRow>
    )}
    <InfoRow style={styles.row}>
      <AnimatedLabel style={styles.label}>{label}</AnimatedLabel>
      <SwitchTheme accessibilityLabel={label} onValueChange={onChange} value={value} />
    </InfoRow>
  </InfoWrap>
);

/**
 * `flexShrink` lets a long label wrap instead of pushing the switch out of the row.
 */
const styles = StyleSheet.create({
  row: { alignItems: 'center' },
  label: { flexShrink: 1, fontSize: 16, fontWeight: 'normal', color: colorTable.colors.dark },
});
