import { StyleSheet, View } from 'react-native';
import { RecipeDirectionsBadge } from '@/feature/nutrition/mealPlanner/components/recipe/RecipeDirectionsBadge';
import { RecipeText } from '@/feature/nutrition/mealPlanner/components/recipe/RecipeText';

/** How a recipe is made, step by step. */
export const RecipeDirections = ({ cookInstructions }: { cookInstructions: readonly { text: string }[] }) => (
  <View style={styles.list}>
    {cookInstructions.map(({ text }, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: the place of a step is all that it has of its own.
      <View key={index} style={styles.step}>
        <RecipeDirectionsBadge index={index + 1} />
        <RecipeText>{text}</RecipeText>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({ list: { gap: 12 }, step: { flexDirection: 'row', gap: 12 } });
