import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import type { BaseInputProps } from '@/ui/inputs/BaseInput';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

export const CardFieldLabel = ({ label, error = false }: { label: string; error?: boolean }) => (
  <AnimatedLabel style={[styles.label, error && styles.wrong]}>{label}</AnimatedLabel>
);

type Props = Omit<BaseInputProps, 'style'> & {
  label?: string;
  leftIcon?: ReactNode;
  error?: boolean;
  /** The field is read-only. */
  disabled?: boolean;
};

/** An input for one detail of a card. */
export const CardField = ({ label, leftIcon, error = false, disabled = false, ...input }: Props) => (
  <View>
    {label && <CardFieldLabel label={label} />}
    <View style={[styles.box, disabled && styles.disabled, error && styles.wrongBox]}>
      {leftIcon}
      <StyledTextInput
        accessibilityLabel={label}
        aria-invalid={error}
        {...input}
        editable={!disabled}
        style={styles.input}
      />
    </View>
  </View>
);

const { dark, dashboardBg, gray3, gray17, inputError } = colorTable.colors;

const styles = StyleSheet.create({
  label: { marginBottom: 6, fontSize: 13, color: gray3 },
  wrong: { color: inputError },
  box: {
    height: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 8,
    borderColor: gray17,
  },
  wrongBox: { borderColor: inputError },
  disabled: { backgroundColor: dashboardBg },
  input: { flex: 1, minWidth: 0, height: '100%', fontSize: 16, color: dark },
});
