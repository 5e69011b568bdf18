/*
 * Shows one food with its calories above two controls, one for the amount and one for the unit.
 * The controls and the calories meet in the store: the component reads the selected serving of
 * this food and screen, and it redraws when that selection changes. It holds no state of its own.
 */
import { StyleSheet, View } from 'react-native';
import { roundNutritionNum } from '@/common/units/units';
import { useAppSelector } from '@/core/store/select';
import { FoodItemSubtitle } from '@/feature/nutrition/mealTracker/components/food/FoodItemSubtitle';
import { FoodItemTitle } from '@/feature/nutrition/mealTracker/components/food/FoodItemTitle';
import { ServingAmountSelector } from '@/feature/nutrition/mealTracker/components/food/ServingAmountSelector';
import { ServingSelector } from '@/feature/nutrition/mealTracker/components/food/ServingSelector';
import type { ServingProps } from '@/feature/nutrition/mealTracker/components/food/useChosenServing';
import { getSelectedServing } from '@/feature/nutrition/mealTracker/selectors/mealFoodTracking';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';

/**
 * The serving fields are picked from ServingProps, so they can be passed on to both selectors
 * without conversion.
 */
export type FoodItemProps = Pick<ServingProps, 'foodId' | 'initialServing' | 'servings' | 'screenType'> & {
  foodName: string;
  /** Called when the name is pressed. */
  onItemPress?: () => void;
  /** Whether the values come from the food database. */
  isUsda?: boolean;
};

/** A food of a new meal, with its serving and calories. */
export const FoodItem = ({ foodName, onItemPress, isUsda = false, ...serving }: FoodItemProps) => {
  // The rest object is kept whole because both selectors get it. That way they work on the same
  // food, screen and list of servings.
  const { foodId, initialServing, screenType } = serving;
  // Until a serving is selected in the store, the initial one supplies the calories. The fallback
  // applies to the whole serving, so a selected serving with 0 calories still shows 0.
  const { calories } = useAppSelector(getSelectedServing(foodId, screenType)) ?? initialServing;
  return (
    <View style={styles.item} testID={getTestID(TEST_ID.FOOD_ITEM.VIEW, foodName)}>
      <Touchable
        accessible={false}
        disabled={!onItemPress}
        onPress={onItemPress}
        style={styles.name}
        testID={getTestID(TEST_ID.FOOD_ITEM.BUTTON, foodName)}
      >
        <FoodItemTitle isUsda={isUsda}>{foodName}</FoodItemTitle>
        <FoodItemSubtitle>{`${roundNutritionNum(calories)} cal`}</FoodItemSubtitle>
      </Touchable>
      <View style={styles.serving}>
        <View style={styles.amount}>
          <ServingAmountSelector {...serving} />
        </View>
        <View style={styles.unit}>
          <ServingSelector {...serving} />
        </View>
      </View>
    </View>
  );
};

/**
 * The amount has a fixed width and the unit takes the remaining space, so the columns line up
 * between rows.
 */
const styles = StyleSheet.create({
  item: { flexGrow: 1, flexShrink: 1, paddingHorizontal: 16, paddingVertical: 8 },
  name: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', marginBottom: 12 },
  serving: { flexDirection: 'row' },
  amount: { width: 72, marginRight: 8 },
  unit: { flex: 1 },
});
