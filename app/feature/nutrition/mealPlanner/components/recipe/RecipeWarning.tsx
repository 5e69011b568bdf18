/*
 * Shows a warning icon and one sentence in a bordered box. The sentence is a fixed start followed
 * by the labels of the given keys, joined by commas. The box is drawn whatever the list holds, so
 * the caller decides whether a warning is needed.
 */
import { Image, StyleSheet, View } from 'react-native';
import { mealPlanOptions } from '@/common/nutrition/mealPlanOptions';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { RecipeText } from '@/feature/nutrition/mealPlanner/components/recipe/RecipeText';
import { mealPlannerImages } from '@/feature/nutrition/mealPlanner/mealPlannerImages';

/**
 * The `undefined` in the type makes a lookup of an unknown key visible to the compiler; such a key
 * is shown as it is.
 */
const contents: Record<string, { label: string } | undefined> = mealPlanOptions.exclude;

/** Warns about ingredients that some people don't eat. */
export const RecipeWarning = ({ includes }: { includes: readonly string[] }) => (
  <View style={styles.box}>
    <Image source={mealPlannerImages.warning} style={styles.icon} />
    <RecipeText>
      {`${strings.mealPlannerStrings.recipe.warningStart} ${includes.map((one) => contents[one]?.label ?? one).join(', ')}`}
    </RecipeText>
  </View>
);

const { lightGray, lightGray4 } = colorTable.colors;

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    padding: 12,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 8,
    borderColor: lightGray,
    backgroundColor: lightGray4,
  },
  icon: { width: 16, height: 16 },
});
