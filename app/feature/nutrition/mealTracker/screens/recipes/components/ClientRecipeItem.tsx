/*
 * Draws one row of the recipe list from the recipe's ID. The row reads the recipe from the store
 * itself, so the list only has to pass IDs. A press on the photo or texts calls `onOpen`, while
 * the button beside them opens a menu to edit or delete the recipe.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { getRecipeMealInfo } from '@/common/nutrition/mealTexts';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { deleteClientRecipe, openClientRecipeForm } from '@/feature/nutrition/mealTracker/actions/clientRecipes';
import { MealItemMoreButton } from '@/feature/nutrition/mealTracker/components/meal/MealItemMoreButton';
import { MealItemSubtitle } from '@/feature/nutrition/mealTracker/components/meal/MealItemSubtitle';
import { MealItemTitle } from '@/feature/nutrition/mealTracker/components/meal/MealItemTitle';
import { ClientRecipesImage } from '@/feature/nutrition/mealTracker/screens/recipes/components/ClientRecipesImage';
import { getClientRecipesMeal } from '@/feature/nutrition/mealTracker/selectors/clientRecipes';
import { Touchable } from '@/ui/buttons/Touchable';
import { showDeleteAlert } from '@/ui/dialogs/alertDialogs';
import { useActionSheet } from '@/ui/sheets/action/ActionSheetProvider';
import { buildActionSheet } from '@/ui/sheets/action/buildActionSheet';

const { clientRecipes, mealMenu } = strings.mealTrackerStrings;

/** One of the client's own recipes, with its actions. */
export const ClientRecipeItem = memo(({ id, onOpen }: { id: number; onOpen: (id: number) => void }) => {
  // `memo` skips a render only if `onOpen` is the same function as before, so the list must pass a
  // stable one.
  const dispatch = useDispatch();
  const showActionSheet = useActionSheet();
  const recipe = useAppSelector((state) => getClientRecipesMeal(state, id));
  // The ID may have no recipe in the store, and then the row draws nothing.
  if (!recipe) return null;

  const { mealName, media } = recipe;
  // The row joins these three texts without a separator, so any space or punctuation between them
  // must be part of the texts.
  const { typesString, caloriesString, timeString } = getRecipeMealInfo(recipe);
  const openMenu = buildActionSheet(
    [
      { option: clientRecipes.edit, action: () => dispatch(openClientRecipeForm(id)) },
      {
        option: clientRecipes.delete,
        destructive: true,
        // Passes the deletion to the alert as a callback, so choosing the option doesn't delete
        // anything by itself.
        action: () =>
          showDeleteAlert(() => dispatch(deleteClientRecipe({ mealTemplateId: id })), clientRecipes.deleteTitle),
      },
      { option: strings.moreMenu.cancel },
    ],
    showActionSheet,
    mealName,
  );
  return (
    <View style={styles.row}>
      <Touchable onPress={() => onOpen(id)} style={styles.recipe}>
        <ClientRecipesImage mealId={id} media={media} />
        <View style={styles.texts}>
          <MealItemTitle>{mealName}</MealItemTitle>
          <MealItemSubtitle numberOfLines={2}>{`${typesString}${caloriesString}${timeString}`}</MealItemSubtitle>
        </View>
      </Touchable>
      <MealItemMoreButton accessibilityLabel={mealMenu.optionsOf(mealName)} onPress={openMenu} />
    </View>
  );
});

/**
 * `recipe` and `texts` take the remaining width, so a long name wraps or is cut instead of pushing
 * the menu button off the row.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: 12,
    padding: 16,
    borderBottomWidth: 1,
    borderBottomColor: colorTable.colors.lightGray3,
  },
  recipe: { flex: 1, flexDirection: 'row' },
  texts: { flex: 1, gap: 4 },
});
