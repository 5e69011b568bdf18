import { StyleSheet } from 'react-native';
import { useDispatch } from 'react-redux';
import { formatNumber } from '@/common/nutrition/formatNumber';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { toggleGroceryListItems } from '@/feature/nutrition/mealPlanner/actions/grocery';
import { GroceryLine, GroceryRow } from '@/feature/nutrition/mealPlanner/components/grocery/GroceryRow';
import { getGroceryListFoodById } from '@/feature/nutrition/mealPlanner/selectors/grocery';
import { GroceryListFoodTypes } from '@/feature/nutrition/mealPlanner/types/grocery';

export const IngredientItem = ({ id }: { id: number }) => {
  const dispatch = useDispatch();
  const food = useAppSelector((state) => getGroceryListFoodById(User.id(state), id)(state));
  if (!food) return null;
  const { amount, groceryListItemId, isChecked, name, unit } = food;
  const toggle = () =>
    dispatch(
      toggleGroceryListItems({
        foodListId: id,
        groceryListItemId,
        isChecked: !isChecked,
        foodType: GroceryListFoodTypes.ingredient,
      }),
    );
  return (
    <GroceryRow isChecked={isChecked} onPress={toggle}>
      <GroceryLine isChecked={isChecked}>{name}</GroceryLine>
      {!!amount && (
        <GroceryLine isChecked={isChecked} style={styles.amount}>
          {`${formatNumber(amount, 2)} ${unit}`}
        </GroceryLine>
      )}
    </GroceryRow>
  );
};

const styles = StyleSheet.create({ amount: { fontSize: 14, color: colorTable.colors.gray3 } });
