import { isDecimalServing } from '@/common/nutrition/fractions';
import { readNumber } from '@/common/nutrition/typedNumbers';
import { strings } from '@/core/strings/strings';
import { AmountField } from '@/feature/nutrition/mealTracker/components/food/AmountField';
import { FractionBubble } from '@/feature/nutrition/mealTracker/components/food/FractionBubble';
import { TEST_ID } from '@/ui/kit/testID/testID';

type Props = { amount: string; serving: string; onChange: (amount: string) => void };

const label = strings.mealTrackerStrings.mealFoodDetails.servingSizeTitle;
const { CUSTOM_FOOD_SERVING_SIZE_FRACTION_SELECT_TRIGGER, CUSTOM_FOOD_SERVING_SIZE_INPUT } = TEST_ID.MEAL_TRACKER;

/** The amount of a food's serving. */
export const ServingSizeAmount = ({ amount, serving, onChange }: Props) =>
  isDecimalServing(serving) ? (
    <AmountField amount={amount} label={label} onChange={onChange} testID={CUSTOM_FOOD_SERVING_SIZE_INPUT} />
  ) : (
    <FractionBubble
      amount={amount}
      label={label}
      onChange={onChange}
      selectedValue={readNumber(amount) ?? 0}
      testID={CUSTOM_FOOD_SERVING_SIZE_FRACTION_SELECT_TRIGGER}
    />
  );
