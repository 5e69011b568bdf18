import { StyleSheet, View } from 'react-native';
import { formatNumber } from '@/common/nutrition/formatNumber';
import { isDecimalServing, numberToFraction } from '@/common/nutrition/fractions';
import type { MealFoodEntry } from '@/common/nutrition/types';
import { colorTable } from '@/common/theme/colorTable';
import { Fraction } from '@/feature/nutrition/mealPlanner/components/recipe/Fraction';
import { RecipeDescription } from '@/feature/nutrition/mealPlanner/components/recipe/RecipeText';
import { FoodVerifiedBadge } from '@/feature/nutrition/mealTracker/components/serving/FoodVerifiedBadge';
import AnimatedLabel from '@/ui/text/AnimatedLabel';

/** The smallest amount that is shown as a fraction. Smaller amounts are shown as decimals. */
const SMALLEST_FRACTION = 0.12;

/** Returns the unit and the name of an ingredient, such as "cup (240 ml) milk". */
const describeMeasure = ({ unit, convertedAmount, convertedUnit, name }: MealFoodEntry) => {
  const converted = convertedAmount && convertedUnit && ` (${formatNumber(convertedAmount, 2)} ${convertedUnit})`;
  return `${unit}${converted || ''} ${name}`;
};

export const RecipeIngredientsItem = ({ ingredient }: { ingredient: MealFoodEntry }) => {
  const { amount, unit, isUsda } = ingredient;
  const isDecimal = isDecimalServing(unit) || amount < SMALLEST_FRACTION;
  const { wholeNumber, numerator, denominator } = isDecimal
    ? { wholeNumber: formatNumber(amount, 2) }
    : numberToFraction(amount);
  const hasFraction = numerator !== undefined && denominator !== undefined;
  const whole = wholeNumber || !hasFraction ? `${wholeNumber} ` : '';
  const measure = describeMeasure(ingredient);
  return (
    <View style={styles.row}>
      {hasFraction && !!whole && <AnimatedLabel style={styles.text}>{whole}</AnimatedLabel>}
      {hasFraction && <Fraction denominator={denominator} numerator={numerator} />}
      <AnimatedLabel style={[styles.text, styles.measure]}>
        {hasFraction ? measure : `${whole}${measure}`}
      </AnimatedLabel>
      {isUsda && (
        <View style={styles.badge}>
          <FoodVerifiedBadge />
        </View>
      )}
    </View>
  );
};

type Props = {
  ingredients?: readonly MealFoodEntry[];
  /** More ingredients, as a text. */
  manualFoods?: string;
};

/** The ingredients of a recipe. */
export const RecipeIngredients = ({ ingredients = [], manualFoods }: Props) => (
  <View style={styles.list}>
    {ingredients.map((ingredient, index) => (
      // Foods without an id need the index in their key, because two of them may have the same name.
      <RecipeIngredientsItem key={ingredient.foodId ?? `${index} ${ingredient.name}`} ingredient={ingredient} />
    ))}
    {!!manualFoods && <RecipeDescription>{manualFoods}</RecipeDescription>}
  </View>
);

const styles = StyleSheet.create({
  list: { gap: 8 },
  row: { flexDirection: 'row' },
  text: { fontSize: 17, lineHeight: 21, color: colorTable.colors.dark },
  measure: { flexShrink: 1 },
  badge: { marginTop: 4, marginLeft: 6 },
});
