import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import type { SavedMealEntry } from '@/common/nutrition/types';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { fetchMealRecipe } from '@/feature/nutrition/mealPlanner/actions/recipe';
import { RecipeForm } from '@/feature/nutrition/mealTracker/screens/recipes/components/RecipeForm';
import { savedMeal, savedMealInProgress } from '@/feature/nutrition/mealTracker/selectors/savedMeals';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { CloseButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

/** Waits until the recipe is loaded before it shows the form. */
const LoadedRecipeForm = ({ id }: { id: number }) => {
  const dispatch = useDispatch();
  const recipe = useAppSelector((state) => savedMeal(state, id));
  const isLoading = useAppSelector((state) => savedMealInProgress(state, id));
  const [loaded, setLoaded] = useState<SavedMealEntry>();
  // The form needs the amounts of the whole recipe. The stored recipe may have the amounts for another number of servings
  // (`multiplier`), so waits until the whole recipe is loaded.
  if (!loaded && recipe && !isLoading && recipe.multiplier === undefined) setLoaded(recipe);
  // Loads the recipe if it is missing, because after a kill the app may reopen on this form.
  const loadIfUnknown = useEffectEvent(() => {
    if (!recipe && !isLoading) dispatch(fetchMealRecipe(id));
  });
  useEffect(() => loadIfUnknown(), []);
  if (loaded) return <RecipeForm recipe={loaded} />;
  return (
    <View style={styles.screen}>
      <Header
        {...buildHeaderProps({
          headerTitle: strings.mealTrackerStrings.createCustomMeal.editTitle,
          headerLeft: <CloseButton />,
        })}
      />
      <View style={styles.rest}>
        {!isLoading && <NullScreen onRetry={() => dispatch(fetchMealRecipe(id))} type={NullScreen.Type.Connection} />}
        <FullScreenLoader inProgress={isLoading} />
      </View>
    </View>
  );
};

/** The form for one of the client's own recipes. Without a `recipeID`, it is for a new one. */
export function ClientRecipeForm({ route: { params } }: ScreenProps<'ClientRecipeForm'>) {
  const { recipeID } = params;
  return recipeID === undefined ? <RecipeForm /> : <LoadedRecipeForm id={recipeID} />;
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  rest: { flex: 1 },
});
