import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  CUSTOM_FOOD_DEFAULT_AMOUNT,
  CUSTOM_FOOD_SERVING_KEY,
  customFoodServingSizesOptions,
  defaultCustomFoodServingFraction,
  predefinedServingSizes,
} from '@/common/nutrition/customFood';
import { isDecimalServing, MAX_FRACTION_VAL } from '@/common/nutrition/fractions';
import { readNumber } from '@/common/nutrition/typedNumbers';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { ServingNameSelector } from '@/feature/nutrition/mealTracker/components/food/ServingNameSelector';
import { RequiredTitle } from '@/feature/nutrition/mealTracker/screens/customFood/RequiredTitle';
import { ServingSizeAmount } from '@/feature/nutrition/mealTracker/screens/customFood/ServingSizeAmount';
import { ServingSizeCustomName } from '@/feature/nutrition/mealTracker/screens/customFood/ServingSizeCustomName';
import { HintButton } from '@/ui/buttons/action/HintButton';
import { ListDivider } from '@/ui/list/ListDivider';

type Props = {
  amount: string;
  serving: string;
  invalid?: boolean;
  onAmountChange: (amount: string) => void;
  onServingChange: (serving: string) => void;
};

const { customFood, mealFoodDetails } = strings.mealTrackerStrings;
const units = customFoodServingSizesOptions.map((label, value) => ({ label, value }));

/** The serving to which the values of the food apply: 100 g, half a cup, or one unit with a custom name. */
export const ServingSizeInput = ({ amount, serving, invalid, onAmountChange, onServingChange }: Props) => {
  const [isCustom, setCustom] = useState(() => !predefinedServingSizes.some((unit) => unit === serving));
  const select = (place: number) => {
    const unit = customFoodServingSizesOptions[place];
    setCustom(unit === CUSTOM_FOOD_SERVING_KEY);
    if (unit === CUSTOM_FOOD_SERVING_KEY) {
      onAmountChange(CUSTOM_FOOD_DEFAULT_AMOUNT);
      onServingChange('');
      return;
    }
    const isTooMuch = !isDecimalServing(unit) && (readNumber(amount) ?? 0) > MAX_FRACTION_VAL;
    if (unit !== serving && isTooMuch) onAmountChange(defaultCustomFoodServingFraction.amount);
    onServingChange(unit);
  };
  return (
    <View>
      <View style={styles.row}>
        <View style={styles.title}>
          <RequiredTitle required invalid={invalid} title={mealFoodDetails.servingSizeTitle} />
          <HintButton {...customFood.nameHint} />
        </View>
        <View style={styles.bubble}>
          {isCustom ? (
            <ServingSizeCustomName onChange={onServingChange} serving={serving} />
          ) : (
            <ServingSizeAmount amount={amount} onChange={onAmountChange} serving={serving} />
          )}
        </View>
        <View style={styles.bubble}>
          <ServingNameSelector
            data={units}
            onServingSelect={select}
            selectedServing={isCustom ? CUSTOM_FOOD_SERVING_KEY : serving}
          />
        </View>
      </View>
      <ListDivider offset={16} />
    </View>
  );
};

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    minHeight: 56,
    paddingHorizontal: 16,
    backgroundColor: colorTable.colors.white,
  },
  title: { flexGrow: 1, flexDirection: 'row', alignItems: 'center', gap: 4 },
  /** Shrinks on small phones, so that the title stays on one line. */
  bubble: { flexBasis: 100, flexShrink: 1 },
});
