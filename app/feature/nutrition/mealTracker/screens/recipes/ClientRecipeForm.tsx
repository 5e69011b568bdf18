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

/** A recipe that is there can't be changed, nor saved, before it is loaded. */
const LoadedRecipeForm = ({ id }: { id: number }) => {
  const dispatch = useDispatch();
  const recipe = useAppSelector((state) => savedMeal(state, id));
  const isLoading = useAppSelector((state) => savedMealInProgress(state, id));
  const [loaded, setLoaded] = useState<SavedMealEntry>();
  // What was kept of it before may be the foods of another number of servings, which the form would save.
  if (!loaded && recipe && !isLoading && recipe.multiplier === undefined) setLoaded(recipe);
  // The app was killed, and comes back to the form.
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

/** A recipe of the client's own: a new one, or one that is there. */
export function ClientRecipeForm({ route: { params } }: ScreenProps<'ClientRecipeForm'>) {
  const { recipeID } = params;
  return recipeID === undefined ? <RecipeForm /> : <LoadedRecipeForm id={recipeID} />;
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  rest: { flex: 1 },
});
