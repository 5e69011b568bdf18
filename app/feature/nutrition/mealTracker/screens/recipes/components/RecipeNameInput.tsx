import { StyleSheet, View } from 'react-native';
import { colorTable } from '@/common/theme/colorTable';
import { strings } from '@/core/strings/strings';
import { RequiredTitle } from '@/feature/nutrition/mealTracker/screens/customFood/RequiredTitle';
import { RecipeErrorLabel } from '@/feature/nutrition/mealTracker/screens/recipes/components/RecipeErrorLabel';
import { RecipeHint } from '@/feature/nutrition/mealTracker/screens/recipes/components/RecipeHint';
import { StyledTextInput } from '@/ui/inputs/StyledTextInput';
import { TEST_ID } from '@/ui/kit/testID/testID';
import { ListDivider } from '@/ui/list/ListDivider';

type Props = { value: string; onChangeText: (text: string) => void; errorText?: string };

const { recipeName, recipeNameHint, recipeNamePlaceholder } = strings.mealTrackerStrings.createCustomMeal;

export const RecipeNameInput = ({ value, onChangeText, errorText }: Props) => (
  <View style={styles.area}>
    <View style={styles.title}>
      <RequiredTitle required invalid={!!errorText} title={recipeName} />
    </View>
    <StyledTextInput
      accessibilityLabel={recipeName}
      aria-invalid={!!errorText}
      maxLength={100}
      onChangeText={onChangeText}
      placeholder={recipeNamePlaceholder}
      style={[styles.input, !!errorText && styles.invalid]}
      testID={TEST_ID.CUSTOM_CLIENT_RECIPE.NAME_INPUT}
      value={value}
    />
    <ListDivider offset={16} />
    <RecipeHint text={recipeNameHint} />
    <RecipeErrorLabel text={errorText} />
  </View>
);

const { dark, red2 } = colorTable.colors;

const styles = StyleSheet.create({
  area: { paddingVertical: 16 },
  title: { paddingHorizontal: 16 },
  input: { height: 44, marginHorizontal: 16, padding: 0, fontSize: 17, color: dark },
  invalid: { color: red2 },
});
