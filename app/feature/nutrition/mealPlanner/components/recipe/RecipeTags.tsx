/*
 * Lists tags below each other, each with an icon and a divider. A tag is looked up in the meal
 * plan options for its label and is shown as it is if it has none. It is also the React key, so
 * the tags of one recipe must differ.
 */
import { Image, StyleSheet, View } from 'react-native';
import { mealPlanOptions } from '@/common/nutrition/mealPlanOptions';
import { RecipeText } from '@/feature/nutrition/mealPlanner/components/recipe/RecipeText';
import { mealPlannerImages } from '@/feature/nutrition/mealPlanner/mealPlannerImages';
import { ListDivider } from '@/ui/list/ListDivider';

const labels: Record<string, { label: string } | undefined> = mealPlanOptions.tags;

const RecipeTagsItem = ({ tag }: { tag: string }) => (
  <View>
    <View style={styles.row}>
      <Image source={mealPlannerImages.regularTag} style={styles.icon} />
      <RecipeText>{labels[tag]?.label ?? tag}</RecipeText>
    </View>
    <ListDivider />
  </View>
);

/** The tags of a recipe. */
export const RecipeTags = ({ tags }: { tags: readonly string[] }) =>
  tags.map((tag) => <RecipeTagsItem key={tag} tag={tag} />);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 12 },
  icon: { width: 16, height: 16 },
});
