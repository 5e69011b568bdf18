/*
 * Renders one food as a pressable row, with name and serving on one side and calories on the
 * other. One formatter splits the entry into its parts, and the two designs differ mainly in how
 * they draw the subtitle from them. The row doesn't touch the store: a press hands `foodId` to the
 * parent, which decides what follows.
 */
import { StyleSheet } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { formatMealNameBrandAndServing } from '@/common/nutrition/mealTexts';
import type { MealFoodEntry } from '@/common/nutrition/types';
import { colors } from '@/common/theme/colors';
import { strings } from '@/core/strings/strings';
import { MealFoodCal } from '@/feature/nutrition/mealTracker/components/food/MealFoodCal';
import { MealFoodInfo } from '@/feature/nutrition/mealTracker/components/food/MealFoodInfo';
import { MealFoodInfoContainer } from '@/feature/nutrition/mealTracker/components/food/MealFoodInfoContainer';
import { MealFoodRow } from '@/feature/nutrition/mealTracker/components/food/MealFoodRow';
import { Touchable } from '@/ui/buttons/Touchable';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { Cp } from '@/ui/text/Typography';

/**
 * The fields are picked from `MealFoodEntry`, so a list can spread an entry straight into this
 * component.
 */
type Props = Pick<MealFoodEntry, 'name' | 'amount' | 'unit' | 'calories' | 'foodId' | 'isUsda'> & {
  /**
   * The id can be undefined, because some foods have none. Without a handler a press has no
   * effect, but the row only stops reacting to touch if `disabled` is set.
   */
  onFoodPress?: (foodId?: number) => void;
  disabled?: boolean;
};

/** A food of a meal, such as "Oat drink", "1 ½ cup, Oatly", "90 Cal". */
export const MealsListFoodItem = ({ name, amount, unit, calories, foodId, isUsda, onFoodPress, disabled }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  // The fraction is kept apart from the whole number because the classic design draws it larger,
  // at 17.
  const { productName, brand, wholeNumber, fraction } = formatMealNameBrandAndServing(name, amount, unit);
  // For the oat drink this gives " cup, Oatly". The leading space is needed because the subtitle
  // joins number, fraction and `end` without any space between them.
  const end = ` ${unit}${strings.mealTrackerStrings.mealDetails.brandValue(brand)}`;
  // `MealFoodInfo` supplies the subtitle's style through `renderSubtitle`. The classic design
  // applies it to the line and again to the nested fraction, while the redesign ignores it and
  // sets its own colour.
  return (
    <Touchable
      disabled={disabled}
      onPress={() => onFoodPress?.(foodId)}
      style={[styles.row, allowTotalRedesign && styles.redesigned]}
      testID={getTestID(TEST_ID.MEALS_LIST_FOOD_ITEM.BUTTON, productName)}
    >
      <MealFoodInfoContainer>
        <MealFoodInfo
          disableMargin
          isUsda={isUsda}
          renderSubtitle={(style) =>
            allowTotalRedesign ? (
              <Cp style={{ color: colors.neutral[400] }} testID={getTestID(TEST_ID.MEALS_LIST_FOOD_ITEM.SUBTITLE)}>
                {wholeNumber}
                {fraction}
                {end}
              </Cp>
            ) : (
              <AnimatedLabel style={style} testID={getTestID(TEST_ID.MEALS_LIST_FOOD_ITEM.SUBTITLE)}>
                {wholeNumber}
                {!!fraction && <AnimatedLabel style={[style, styles.fraction]}>{fraction}</AnimatedLabel>}
                {end}
              </AnimatedLabel>
            )
          }
          title={productName}
        />
      </MealFoodInfoContainer>
      <MealFoodRow pushRight>
        <MealFoodCal amount={calories} />
      </MealFoodRow>
    </Touchable>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', paddingRight: 16, paddingVertical: 12 },
  redesigned: { paddingLeft: 16, paddingRight: 32 },
  fraction: { fontSize: 17 },
});
