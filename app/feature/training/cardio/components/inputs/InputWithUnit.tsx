import type { Ref } from 'react';
import { StyleSheet, type TextInput, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { readTypedNumber } from '@/ui/inputs/readTypedNumber';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = {
  /** Read out as the field's name. */
  label: string;
  value: string;
  unit?: string;
  isValid: boolean;
  /** Takes whole numbers. */
  hideDelimeter?: boolean;
  /** Has a few digits, and others beside it. */
  isNarrow?: boolean;
  /** The keyboard goes when the field is submitted. Else the next one takes over. */
  lastInputField: boolean;
  onChangeText: (text: string) => void;
  onFocus: () => void;
  onBlur?: () => void;
  onSubmitEditing: () => void;
  ref: Ref<TextInput>;
};

/** A field that takes nothing but a number. */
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
