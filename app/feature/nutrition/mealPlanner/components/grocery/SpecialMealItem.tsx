import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { toggleGroceryListItems } from '@/feature/nutrition/mealPlanner/actions/grocery';
import { GroceryLine, GroceryRow } from '@/feature/nutrition/mealPlanner/components/grocery/GroceryRow';
import { getGroceryListSpecialFoodById } from '@/feature/nutrition/mealPlanner/selectors/grocery';
import { GroceryListFoodTypes } from '@/feature/nutrition/mealPlanner/types/grocery';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';

const { recipeMakes, servingsToBuy } = strings.mealPlannerStrings.groceryList.groceryShoppingList;

/** A meal whose ingredients are only a text. */
export const SpecialMealItem = ({ id }: { id: number }) => {
  const dispatch = useDispatch();
  const meal = useAppSelector((state) => getGroceryListSpecialFoodById(User.id(state), id)(state));
  if (!meal) return null;
  const { groceryFoodId, isChecked, specialMealName } = meal;
  const toggle = () =>
    dispatch(
      toggleGroceryListItems({
        foodListId: groceryFoodId,
        groceryListItemId: [groceryFoodId],
        isChecked: !isChecked,
        foodType: GroceryListFoodTypes.specialFood,
      }),
    );
  return (
    <GroceryRow
      isChecked={isChecked}
      onPress={toggle}
      testID={getTestID(TEST_ID.GROCERY_LIST.SPECIAL_MEAL_ITEM, specialMealName)}
    >
      <GroceryLine isChecked={isChecked}>{specialMealName}</GroceryLine>
      <GroceryLine isChecked={isChecked} style={styles.detail}>
        {meal.manualMealText}
      </GroceryLine>
      <GroceryLine isChecked={isChecked} style={styles.detail}>
        {recipeMakes(meal.recipeServingAmount)}
      </GroceryLine>
      <GroceryLine isChecked={isChecked} style={styles.servings}>
        {servingsToBuy(meal.amountOfServingsToBuy)}
      </GroceryLine>
    </GroceryRow>
  );
};

const styles = StyleSheet.create({
  detail: { fontSize: 14, color: colorTable.colors.gray3 },
  servings: { fontSize: 14 },
});
