/*
 * Shows the preparation time, the cooking time and their total. The three texts are worked out
 * first and don't depend on the layout; a feature flag then selects either three rows with the
 * total last, or one row of columns with the total first. A missing time and a time of 0 are kept
 * apart throughout, because they lead to different texts.
 */
import { StyleSheet, View } from 'react-native';
import { useFeatureFlags } from '@/common/featureFlags/FeatureFlagProvider';
import { colors } from '@/common/theme/colors';
import { icons } from '@/common/theme/icons';
import type { IconDefinition } from '@/common/theme/types';
import { strings } from '@/core/strings/strings';
import { RecipeInfoColumn, RecipeInfoRow } from '@/feature/nutrition/mealPlanner/components/recipe/RecipeInfoRow';
import { mealPlannerImages } from '@/feature/nutrition/mealPlanner/mealPlannerImages';
import { formatRecipeTime } from '@/feature/nutrition/mealPlanner/recipeTexts';
import { Icon, IconSize } from '@/ui/images/icon/Icon';
import { P } from '@/ui/text/Typography';

/** Times in minutes. A missing time is unknown, and 0 means that no time is needed. */
type Times = { preparationTime?: number | null; cookingTime?: number | null };

/**
 * The string named `preparationTime` labels the total, so it is renamed to keep it apart from the
 * prop of that name.
 */
const {
  cooking,
  mealPrepNotSet,
  noMealPrep,
  noTime,
  preparation,
  preparationTime: total,
} = strings.mealPlannerStrings.recipe;

const isMissing = (minutes?: number | null) => minutes === undefined || minutes === null;
/**
 * The check for a missing time has to come first, because 0, null and undefined are all falsy. So
 * undefined gives "-", 0 gives `noTime`, and 15 gives a formatted time.
 */
const describe = (minutes?: number | null) => {
  if (isMissing(minutes)) return '-';
  return minutes ? formatRecipeTime(minutes) : noTime;
};
/**
 * Missing times count as 0 in the sum: 50 and 40 give 90 minutes, and 15 with a missing time gives
 * 15. A sum of 0 only means that no preparation is needed if both times are known; with 0 and
 * undefined the total is `mealPrepNotSet`.
 */
const describeTotal = ({ preparationTime, cookingTime }: Times) => {
  const sum = (preparationTime ?? 0) + (cookingTime ?? 0);
  if (sum) return formatRecipeTime(sum);
  return isMissing(preparationTime) || isMissing(cookingTime) ? mealPrepNotSet : noMealPrep;
};

type RowProps = { icon: IconDefinition; title: string; value: string; bold?: boolean };
const TimeRow = ({ icon, title, value, bold }: RowProps) => (
  <View style={styles.row}>
    <Icon color={colors.black} icon={icon} iconSize={IconSize.Small} />
    <P fontWeight={bold ? 'bold' : undefined} style={styles.title}>
      {title}
    </P>
    <P fontWeight={bold ? 'bold' : undefined}>{value}</P>
  </View>
);

export const RecipePrepTime = (times: Times) => {
  const { allowTotalRedesign } = useFeatureFlags();
  const preparationText = describe(times.preparationTime);
  const cookingText = describe(times.cookingTime);
  const totalText = describeTotal(times);
  if (allowTotalRedesign) {
    return (
      <View style={styles.rows}>
        <TimeRow icon={icons.farTimer} title={preparation} value={preparationText} />
        <TimeRow icon={icons.farPotFood} title={cooking} value={cookingText} />
        <TimeRow bold icon={icons.faClock} title={total} value={totalText} />
      </View>
    );
  }
  return (
    <RecipeInfoRow>
      <RecipeInfoColumn icon={mealPlannerImages.clock} subtext={totalText} text={total} title />
      <RecipeInfoColumn subtext={preparationText} text={preparation} />
      <RecipeInfoColumn subtext={cookingText} text={cooking} />
    </RecipeInfoRow>
  );
};

const styles = StyleSheet.create({
  rows: { gap: 8, paddingVertical: 16 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { flex: 1 },
});
