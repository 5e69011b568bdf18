/*
 * Lets the user type a decimal amount into a rounded bubble. The amount stays text and belongs to
 * the parent: typed text goes through handleNumberChange with servingAmountRegexp, and what comes
 * out reaches the parent through onChange.
 */
import { StyleSheet, View } from 'react-native';
import { handleNumberChange, servingAmountRegexp } from '@/common/nutrition/typedNumbers';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { createServingStyle } from '@/feature/nutrition/mealTracker/components/serving/createServingStyle';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';

const { numberOfServings } = strings.mealTrackerStrings.mealFoodDetails;

type Props = {
  label?: string;
  /**
   * Text rather than a number, so that unfinished input such as "0." or an empty field can be
   * shown as typed.
   */
  amount: string;
  onChange: (amount: string) => void;
  onBlur?: () => void;
  large?: boolean;
  disabled?: boolean;
  testID: string;
};

/** An input for an amount. */
export const AmountField = ({
  label = numberOfServings,
  amount,
  onChange,
  onBlur,
  large,
  disabled = false,
  testID,
}: Props) => {
  // The bubble and text styles are shared with FractionBubble, so both kinds of amount look alike.
  const { styles: serving } = useTheme(createServingStyle);
  return (
    <View style={large ? serving.largeBubble : serving.bubble}>
      <StyledTextInput
        accessibilityLabel={label}
        editable={!disabled}
        hitSlop={8}
        keyboardType="decimal-pad"
        onBlur={onBlur}
        onChangeText={handleNumberChange(onChange, servingAmountRegexp)}
        selectTextOnFocus
        style={[large ? serving.largeText : serving.text, styles.input, disabled && serving.disabled]}
        testID={testID}
        value={amount}
      />
    </View>
  );
};

/**
 * The input fills the bubble's height, so a tap anywhere inside it reaches the input.
 */
const styles = StyleSheet.create({ input: { minWidth: 0, height: '100%', padding: 0, paddingHorizontal: 8 } });
