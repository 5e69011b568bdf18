/*
 * Shows an amount such as 1.5 as "1 ½" and opens a picker when pressed. The amount comes in as
 * text, is split for display by getFractionStrings, and goes back to the parent as text once the
 * picker's value is applied. The component stores nothing, so the display changes when the parent
 * passes a new amount.
 */
import { Keyboard, StyleSheet } from 'react-native';
import { getFractionStrings } from '@/common/nutrition/fractions';
import { useTheme } from '@/common/theme/theme';
import { strings } from '@/core/strings/strings';
import { createServingStyle } from '@/feature/nutrition/mealTracker/components/serving/createServingStyle';
import { openServingFractionsPickerSheet } from '@/feature/nutrition/mealTracker/components/serving/servingSheet';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

const { numberOfServings } = strings.mealTrackerStrings.mealFoodDetails;

type Props = {
  label?: string;
  /** The amount as text. */
  amount: string;
  /** The initial value in the dialog. */
  selectedValue: number;
  /**
   * Gets plain decimal text such as "1.5", not the fraction shown on screen.
   */
  onChange: (amount: string) => void;
  large?: boolean;
  disabled?: boolean;
  testID: string;
};

const { AMOUNT } = TEST_ID.SERVING_SELECTOR;

/** An amount as a whole number and a fraction. A press opens a dialog to change it. */
export const FractionBubble = ({
  label = numberOfServings,
  amount,
  selectedValue,
  onChange,
  large,
  disabled = false,
  testID,
}: Props) => {
  // Shared with AmountField, so switching between the two controls keeps the bubble's look.
  const { styles: serving } = useTheme(createServingStyle);
  // An empty part is left out below, so 99 shows no fraction. The whole number can carry the space
  // before the fraction: the accessibility label needs it to read "1 ½", while the visible label
  // trims it and relies on the gap style.
  const { wholeNumber, fraction } = getFractionStrings(amount);
  const open = () => {
    // Another amount field may still have the focus. Closing the keyboard first keeps it from
    // covering the sheet.
    Keyboard.dismiss();
    openServingFractionsPickerSheet({ selectedValue, onApply: (value) => onChange(String(value)) });
  };
  return (
    <Touchable
      accessibilityLabel={`${label}: ${wholeNumber}${fraction}`}
      disabled={disabled}
      hitSlop={8}
      onPress={open}
      style={[large ? serving.largeBubble : serving.bubble, styles.bubble, disabled && serving.disabled]}
      testID={getTestID(testID)}
    >
      {!!wholeNumber && (
        <AnimatedLabel
          style={[large ? serving.largeText : serving.text, styles.part]}
          testID={getTestID(AMOUNT.WHOLE_NUMBER)}
        >
          {wholeNumber.trim()}
        </AnimatedLabel>
      )}
      {!!fraction && (
        <AnimatedLabel
          style={large ? serving.largeFractionText : serving.fractionText}
          testID={getTestID(AMOUNT.FRACTION)}
        >
          {fraction}
        </AnimatedLabel>
      )}
    </Touchable>
  );
};

// Places the whole number and the fraction side by side in the center.
const styles = StyleSheet.create({ bubble: { gap: 4 }, part: { flex: 0 } });
