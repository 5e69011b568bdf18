/*
 * Turns the amounts of a meal or food into a line with the calories and the data for one
 * `ProgressBar`. Grams and percentages arrive separately and aren't checked against each other:
 * the percentage sets the progress, the grams appear in brackets. The feature flag switches the
 * style of the calories and removes the divider.
 */
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { colorTable } from '@/common/theme/colorTable';
import { roundNutritionNum } from '@/common/units/units';
import { strings } from '@/core/strings/strings';
import { ProgressBar } from '@/ui/charts/progressBar/ProgressBar';
import { ListDivider } from '@/ui/list/ListDivider';
import AnimatedLabel from '@/ui/text/AnimatedLabel';
import { H5 } from '@/ui/text/Typography';

type Props = {
  calories?: number;
  /** Grams. */
  protein?: number;
  carbs?: number;
  fat?: number;
  /** The share of the calories, from 0 to 100. */
  proteinPercent?: number;
  carbsPercent?: number;
  fatPercent?: number;
  showCalories?: boolean;
  /**
   * Has an effect only in the classic design, as the redesign draws no divider.
   */
  showDivider?: boolean;
};

const { caloriesText } = strings.mealTrackerStrings.nutrientsProgressBar;
const { macroColors } = colorTable;

/** The calories of a meal or food, and the share of each macro. */
export const NutrientsProgressBar = ({
  calories = 0,
  protein = 0,
  carbs = 0,
  fat = 0,
  proteinPercent = 0,
  carbsPercent = 0,
  fatPercent = 0,
  showCalories = true,
  showDivider = true,
}: Props) => {
  const { allowTotalRedesign } = useFeatureFlags();
  // The order here is the order in which the macros reach the bar.
  const macros = [
    { label: strings.meals.proteinText, grams: protein, progress: proteinPercent, color: macroColors.protein },
    { label: strings.meals.carbsText, grams: carbs, progress: carbsPercent, color: macroColors.carbs },
    { label: strings.meals.fatText, grams: fat, progress: fatPercent, color: macroColors.fat },
  ];
  // The wording gets the unrounded calories, whereas the number in front of it is rounded.
  const energy = `${roundNutritionNum(calories)} ${caloriesText(calories)}`;
  // The filter looks at the grams, not at the percentage, so a macro with 0 g is left out whatever
  // its share. Protein with 20 g and 35 percent becomes an entry with progress 35, the label "35"
  // and the value "(20g)"; `grams` itself isn't passed on.
  return (
    <View>
      {showCalories &&
        (allowTotalRedesign ? (
          <H5 style={[styles.calories, { color: colors.neutral[400] }]}>{energy}</H5>
        ) : (
          <AnimatedLabel style={[styles.calories, styles.classic]}>{energy}</AnimatedLabel>
        ))}
      <ProgressBar
        data={macros
          .filter(({ grams }) => grams !== 0)
          .map(({ grams, ...macro }) => ({
            ...macro,
            progressLabel: String(roundNutritionNum(macro.progress)),
            progressValue: `(${roundNutritionNum(grams)}g)`,
          }))}
      />
      {showDivider && !allowTotalRedesign && (
        <View style={styles.divider}>
          <ListDivider />
        </View>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  calories: { marginBottom: 16 },
  classic: { fontSize: 17, fontWeight: '500', color: colorTable.colors.dark },
  divider: { marginTop: 12 },
});
