/*
 * Shows one recipe and lets the user put it in place of the planned meal. The route brings only an
 * id, and two lookups use it: the multiplier comes from the loaded swap candidates, the meal
 * itself from the saved meals, so one can be there without the other. The button dispatches
 * `swapMeal`, and the progress flag in the store then disables the button and drives the loader.
 */
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import type { ScreenProps } from '@/common/navigation/types';
import { RecipeOriginTypes } from '@/common/nutrition/types';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { swapMeal } from '@/feature/nutrition/mealPlanner/actions/swap';
import { Recipe } from '@/feature/nutrition/mealPlanner/components/recipe/Recipe';
import { getMealMultiplier, getSwapInProgress } from '@/feature/nutrition/mealPlanner/selectors/swap';
import { savedMeal } from '@/feature/nutrition/mealTracker/selectors/savedMeals';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { CloseButton } from '@/ui/navbar/BackButton';
import { Header } from '@/ui/navbar/Header';
import { NavbarButton } from '@/ui/navbar/NavbarButton';
import { NullScreen } from '@/ui/nullScreen/NullScreen';

const texts = strings.mealPlannerStrings;

/** The recipe of a meal that can replace a planned one. */
export const MealSwapRecipe = ({ route }: ScreenProps<'MealSwapRecipe'>) => {
  const id = route.params?.id;
  const dispatch = useDispatch();
  // Has a value only while the meal is among the loaded candidates. Otherwise `Recipe` gets
  // `undefined`.
  const multiplier = useAppSelector((state) => (id ? getMealMultiplier(id)(state) : undefined));
  // `swapMeal` takes the whole meal and not its id, so the button stays disabled as long as this
  // is empty.
  const recipe = useAppSelector((state) => (id ? savedMeal(state, id) : undefined));
  const isSwapping = useAppSelector(getSwapInProgress);
  return (
    <View style={styles.screen}>
      <Header
        headerLeft={<CloseButton />}
        headerRight={
          <NavbarButton
            disabled={!recipe || isSwapping}
            onPress={() => recipe && dispatch(swapMeal(recipe))}
            text={texts.swapMeal.swapButton}
          />
        }
        headerTitle={texts.recipe.title}
      />
      <View style={styles.body}>
        {id ? (
          <Recipe forcedBottomPadding id={id} multiplier={multiplier} origin={RecipeOriginTypes.swapMeal} />
        ) : (
          <NullScreen type={NullScreen.Type.blank} />
        )}
        <FullScreenLoader inProgress={isSwapping} />
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  body: { flex: 1 },
});
