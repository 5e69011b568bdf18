import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { HideTalkingHead } from '@/feature/community/chatHead/components/HideTalkingHead';
import { GroceryListSettings } from '@/feature/nutrition/mealPlanner/components/grocery/GroceryListSettings';
import { GroceryShoppingList } from '@/feature/nutrition/mealPlanner/components/grocery/GroceryShoppingList';
import { getGroceryListId } from '@/feature/nutrition/mealPlanner/selectors/grocery';

/** The grocery list of the selected user, or the form to create one. */
export const GroceryList = () => {
  const hasList = useAppSelector((state) => getGroceryListId(User.id(state))(state) !== undefined);
  return (
    <>
      {/* Hides the chat button, which would cover the ends of the rows. */}
      <HideTalkingHead />
      {hasList ? <GroceryShoppingList /> : <GroceryListSettings />}
    </>
  );
};
