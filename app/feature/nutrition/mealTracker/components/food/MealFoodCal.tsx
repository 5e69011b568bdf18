/*
 * Shows rounded calories, with or without the unit, in the classic or the redesigned text style.
 */
import { StyleSheet } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { roundNutritionNum } from '@/common/units/units';
import { strings } from '@/core/strings/strings';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { Sp } from '@/ui/text/Typography';

/**
 * The amount is the unrounded value, since rounding happens here for display.
 */
type Props = { amount: number; displayUnit?: boolean };

/** The calories of a food. */
export const MealFoodCal = ({ amount, displayUnit = true }: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  // Both candidates are defined outside the component, so the chosen type stays the same between
  // renders and the label is remounted only if the flag changes.
  const Text = allowTotalRedesign ? Sp : AnimatedLabel;
  const { caloriesShortenText } = strings.mealTrackerStrings.nutrientsProgressBar;
  return (
    <Text
      style={allowTotalRedesign ? styles.redesigned : styles.classic}
      testID={getTestID(TEST_ID.MEAL_FOOD_CAL.AMOUNT)}
    >
      {`${roundNutritionNum(amount)} ${displayUnit ? caloriesShortenText : ''}`}
    </Text>
  );
};

/**
 * The classic style sets its own font size, while the redesigned one sets only margin and color
 * and leaves the typography to Sp.
 */
const styles = StyleSheet.create({
  classic: { marginLeft: 12, fontSize: 13, textAlign: 'center', color: colorTable.colors.gray },
  redesigned: { marginLeft: 12, color: colors.neutral[400] },
});
