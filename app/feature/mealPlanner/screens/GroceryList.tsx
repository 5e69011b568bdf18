import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { GroceryListSettings } from '@/feature/mealPlanner/components/grocery/GroceryListSettings';
import { GroceryShoppingList } from '@/feature/mealPlanner/components/grocery/GroceryShoppingList';
import { getGroceryListId } from '@/feature/mealPlanner/selectors/grocery';

/** The grocery list of the user in view, or the form that makes one. */
export const GroceryList = () => {
  const hasList = useAppSelector((state) => getGroceryListId(User.id(state))(state) !== undefined);
  return hasList ? <GroceryShoppingList /> : <GroceryListSettings />;
};
