/*
 * Draws a title, a numeric field and a unit in one row, while the parent owns the value. Typed
 * text goes through `readTypedNumber` together with the current value, and only an accepted result
 * reaches `onChangeText`. Rejected text therefore leaves `value` as it was.
 */
import { type Ref, useImperativeHandle, useRef } from 'react';
import { StyleSheet, type TextInput, type TextInputProps } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { RowTitle } from '@/feature/progress/bodyStats/components/RowTitle';
import { FieldArea } from '@/ui/inputs/FieldArea';
import { readTypedNumber } from '@/ui/inputs/readTypedNumber';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

type Props = Pick<TextInputProps, 'onChangeText' | 'onSubmitEditing' | 'onFocus'> & {
  title?: string;
  value?: string;
  unit?: string;
  /**
   * False colours the title and marks the field as invalid for assistive technology, but doesn't
   * block typing.
   */
  valid?: boolean;
  /** True for the form's last field, which closes the keyboard when it is submitted. Other fields keep the keyboard open. */
  lastInputField?: boolean;
  testID?: string;
  /** Ref of the text field. */
  ref?: Ref<TextInput>;
};

/** A row with a field that accepts only numbers. A press anywhere in the row focuses the field. */
export const RowWithInput = ({
  title = '',
  value = '',
  unit = '',
  valid = true,
  lastInputField = false,
  onChangeText,
  testID,
  ref,
  ...rest
}: Props) => {
  const input = useRef<TextInput>(null);
  // `FieldArea` needs a ref of the row's own, so the parent's ref is filled from it. The cast
  // holds because React attaches the field's ref before it creates this handle.
  useImperativeHandle(ref, () => input.current as TextInput, []);
  return (
    <FieldArea field={input} style={styles.row}>
      <RowTitle style={[styles.title, !valid && styles.invalid]}>{title}</RowTitle>
      <StyledTextInput
        {...rest}
        accessibilityLabel={title}
        aria-invalid={!valid}
        autoCapitalize="none"
        keyboardType="decimal-pad"
        onChangeText={(text) => {
          const number = readTypedNumber(text, value);
          // Tested against `undefined` because an empty string is a valid result: it clears the
          // field.
          if (number !== undefined) onChangeText?.(number);
        }}
        ref={input}
        returnKeyType={lastInputField ? 'done' : 'next'}
        selectTextOnFocus
        style={styles.input}
        submitBehavior={lastInputField ? 'blurAndSubmit' : 'submit'}
        testID={getTestID(testID) ?? getTestID(TEST_ID.BODY_STATS.INPUT, title)}
        value={value}
      />
      <AnimatedLabel style={styles.unit}>{unit}</AnimatedLabel>
    </FieldArea>
  );
};

const { dark, gray3, inputError, listSeparatorColor } = colorTable.colors;

/**
 * The title keeps its width, so a long one takes room from the field, whose `minWidth` of 0 lets
 * it shrink.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: 35,
    borderBottomWidth: 1,
    borderColor: listSeparatorColor,
  },
  title: { flexShrink: 0 },
  invalid: { color: inputError },
  input: { flex: 1, minWidth: 0, height: '100%', padding: 0, fontSize: 18, textAlign: 'right', color: dark },
  unit: { minWidth: 24, marginLeft: 4, fontSize: 14, color: gray3 },
});
