import { StyleSheet, View } from 'react-native';
import { RecipeDirectionsBadge } from '@/feature/nutrition/mealPlanner/components/recipe/RecipeDirectionsBadge';
import { RecipeText } from '@/feature/nutrition/mealPlanner/components/recipe/RecipeText';

/** The steps of a recipe. */
export const RecipeDirections = ({ cookInstructions }: { cookInstructions: readonly { text: string }[] }) => (
  <View style={styles.list}>
    {cookInstructions.map(({ text }, index) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: steps have no id, and two may have the same text.
      <View key={index} style={styles.step}>
        <RecipeDirectionsBadge index={index + 1} />
        <RecipeText>{text}</RecipeText>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({ list: { gap: 12 }, step: { flexDirection: 'row', gap: 12 } });
