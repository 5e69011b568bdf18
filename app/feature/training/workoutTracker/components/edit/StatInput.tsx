/*
 * Wraps the styled text field as a number input whose keyboard, formatter and `wholeNumber`
 * setting all follow from `intFormat`. Typed text passes through the whole-number or decimal
 * formatter before it reaches `onChange`, and the shown `value` stays in the hands of the caller.
 */
import type { Ref } from 'react';
import { StyleSheet, type TextInput, type TextInputProps } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { statsDecimalFormatter, statsIntFormatter } from '@/feature/training/workoutTracker/stats/inputValues';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';

/**
 * Callers can't pass a keyboard type, a style or `onChangeText`, because the component sets these
 * itself.
 */
type Props = Pick<
  TextInputProps,
  | 'accessibilityLabel'
  | 'maxLength'
  | 'placeholder'
  | 'returnKeyType'
  | 'submitBehavior'
  | 'onSubmitEditing'
  | 'onFocus'
  | 'onBlur'
  | 'testID'
> & {
  value: string;
  onChange: (text: string) => void;
  /** True if the input accepts only whole numbers. */
  intFormat?: boolean;
  /**
   * Reaches the text field through `rest`, like `value` and the focus callbacks.
   */
  ref?: Ref<TextInput>;
};

/** An input for a number. `onChange` gets the text as the user typed it. */
export const StatInput = ({ onChange, intFormat = false, maxLength = 9, ...rest }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  // `rest` is spread first, so the props after it win. Selecting the text on focus lets typing
  // replace the old number.
  return (
    <StyledTextInput
      {...rest}
      keyboardType={intFormat ? 'number-pad' : 'decimal-pad'}
      maxLength={maxLength}
      onChangeText={(text) => onChange((intFormat ? statsIntFormatter : statsDecimalFormatter)(text))}
      selectTextOnFocus
      style={[styles.input, allowTotalRedesign ? styles.redesigned : styles.classic]}
      wholeNumber={intFormat}
    />
  );
};

const { labelTextColor, lightGray4, listSeparatorColor } = colorTable.colors;

const styles = StyleSheet.create({
  input: { width: '100%', height: 40, padding: 0, fontSize: 16, textAlign: 'center', color: labelTextColor },
  classic: { borderBottomWidth: 1, borderColor: listSeparatorColor, backgroundColor: lightGray4 },
  redesigned: { borderRadius: 8, backgroundColor: colors.gray[200] },
});
