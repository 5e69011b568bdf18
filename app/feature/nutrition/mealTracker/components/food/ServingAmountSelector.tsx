import { isDecimalServing } from '@/common/nutrition/fractions';
import { AmountField } from '@/feature/nutrition/mealTracker/components/food/AmountField';
import { FractionBubble } from '@/feature/nutrition/mealTracker/components/food/FractionBubble';
import { type ServingProps, useChosenServing } from '@/feature/nutrition/mealTracker/components/food/useChosenServing';
import { TEST_ID } from '@/ui/kit/testID/testID';

/** Selects the amount of a food. Units such as grams have a text input, and units such as cups a list of fractions. */
export const ServingAmountSelector = (props: ServingProps) => {
  const { large, disabled } = props;
  const { serving, amount, setAmount, endTyping } = useChosenServing(props);
  const common = { amount, onChange: setAmount, large, disabled };
  return isDecimalServing(serving.name) ? (
    <AmountField {...common} onBlur={endTyping} testID={TEST_ID.MEAL_FOOD.SERVING_AMOUNT_INPUT} />
  ) : (
    <FractionBubble {...common} selectedValue={serving.amount} testID={TEST_ID.SERVING_SELECTOR.AMOUNT.BUTTON} />
  );
};
