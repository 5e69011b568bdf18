import type { Ref } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { readTypedNumber } from '@/ui/inputs/readTypedNumber';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  /** The name of the field for screen readers. */
  label: string;
  value: string;
  unit?: string;
  isValid: boolean;
  /** True if the field accepts only whole numbers. */
  hideDelimeter?: boolean;
  /** True for a narrow field with a few digits, next to other fields. */
  isNarrow?: boolean;
  /** True to close the keyboard after the field. Otherwise the next field gets the focus. */
  lastInputField: boolean;
  onChangeText: (text: string) => void;
  onFocus: () => void;
  onBlur?: () => void;
  onSubmitEditing: () => void;
  ref: Ref<TextInput>;
};

/** An input field that accepts only a number. */
export const InputWithUnit = ({
  label,
  unit,
  isValid,
  hideDelimeter = false,
  isNarrow = false,
  lastInputField,
  onChangeText,
  value,
  ...rest
}: Props) => (
  <View style={styles.row}>
    <StyledTextInput
      {...rest}
      accessibilityLabel={label}
      aria-invalid={!isValid}
      autoCapitalize="none"
      keyboardType={hideDelimeter ? 'number-pad' : 'decimal-pad'}
      onChangeText={(text) => {
        const number = readTypedNumber(text, value);
        if (number !== undefined) onChangeText(number);
      }}
      placeholder="0"
      returnKeyType={lastInputField ? 'done' : 'next'}
      selectTextOnFocus
      style={[styles.input, isNarrow && styles.narrow, !isValid && styles.invalid]}
      submitBehavior={lastInputField ? 'blurAndSubmit' : 'submit'}
      value={value}
    />
    <AnimatedLabel style={[styles.unit, isNarrow && styles.narrowUnit]}>{unit}</AnimatedLabel>
  </View>
);

const { dark, gray3, inputError } = colorTable.colors;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  input: { width: 72, height: 48, padding: 0, fontSize: 20, textAlign: 'right', color: dark },
  narrow: { width: 40 },
  invalid: { color: inputError },
  unit: { minWidth: 36, fontSize: 14, color: gray3 },
  narrowUnit: { minWidth: 0 },
});
