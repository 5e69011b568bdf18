import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { navigateBack } from '@/common/navigation/actions';
import { colorTable } from '@/common/theme/colorTable';
import * as User from '@/common/user/selectors';
import { Status } from '@/core/requests/fetchStatus';
import { useAppSelector } from '@/core/store/select';
import { CategorySortList } from '@/feature/nutrition/mealPlanner/components/grocery/CategorySortList';
import { GroceryListHeader } from '@/feature/nutrition/mealPlanner/components/grocery/GroceryListHeader';
import { GroceryListTitle } from '@/feature/nutrition/mealPlanner/components/grocery/GroceryListTitle';
import { IngredientItem } from '@/feature/nutrition/mealPlanner/components/grocery/IngredientItem';
import { SpecialMealsList } from '@/feature/nutrition/mealPlanner/components/grocery/SpecialMealsList';
import {
  getGroceryListFoodIds,
  getGroceryListStatus,
  getGrocerySortFilter,
} from '@/feature/nutrition/mealPlanner/selectors/grocery';
import { GrocerySort } from '@/feature/nutrition/mealPlanner/types/grocery';
import { Card } from '@/ui/form/Card';
import { FullScreenLoader } from '@/ui/loading/FullScreenLoader';
import { FlatList } from '@/ui/screen/FlatList';
import { column } from '@/ui/screen/screenSize';

const head = (
  <View>
    <GroceryListTitle />
    <SpecialMealsList />
  </View>
);

/** The grocery list. */
export const GroceryShoppingList = () => {
  const dispatch = useDispatch();
  const sort = useAppSelector(getGrocerySortFilter);
  const ids = useAppSelector((state) => getGroceryListFoodIds(User.id(state))(state));
  const isBusy = useAppSelector(getGroceryListStatus) === Status.Loading;
  return (
    <View style={styles.screen}>
      <GroceryListHeader disabled={isBusy} onBack={() => dispatch(navigateBack())} />
      <Card>
        {sort === GrocerySort.category ? (
          <CategorySortList ListHeaderComponent={head} />
        ) : (
          <FlatList
            contentContainerStyle={styles.list}
            data={ids}
            initialNumToRender={20}
            keyExtractor={String}
            ListHeaderComponent={head}
            renderItem={({ item }) => <IngredientItem id={item} />}
          />
        )}
        <FullScreenLoader inProgress={isBusy} />
      </Card>
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  list: column,
});
