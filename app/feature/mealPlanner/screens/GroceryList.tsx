import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { GroceryListSettings } from '@/feature/mealPlanner/components/grocery/GroceryListSettings';
import { GroceryShoppingList } from '@/feature/mealPlanner/components/grocery/GroceryShoppingList';
import { getGroceryListId } from '@/feature/mealPlanner/selectors/grocery';
import { HideTalkingHead } from '@/feature/messenger/components/chatHead/HideTalkingHead';

/** The grocery list of the user in view, or the form that makes one. */
export const GroceryList = () => {
  const hasList = useAppSelector((state) => getGroceryListId(User.id(state))(state) !== undefined);
  return (
    <>
      {/* It would lie over the ends of the rows. */}
      <HideTalkingHead />
      {hasList ? <GroceryShoppingList /> : <GroceryListSettings />}
    </>
  );
};
