import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch } from 'react-redux';
import { colorTable } from '@/common/theme/colorTable';
import { useAppSelector } from '@/core/store/select';
import { strings } from '@/core/strings/strings';
import { setGrocerySortFilter } from '@/feature/nutrition/mealPlanner/actions/grocery';
import { getGrocerySortFilter } from '@/feature/nutrition/mealPlanner/selectors/grocery';
import { GrocerySort } from '@/feature/nutrition/mealPlanner/types/grocery';
import { Card } from '@/ui/form/Card';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListSectionTitle } from '@/ui/list/ListSectionTitle';
import { SelectableItem } from '@/ui/list/SelectableItem';
import { BackButton } from '@/ui/navbar/BackButton';
import { buildHeaderProps } from '@/ui/navbar/buildHeaderProps';
import { Header } from '@/ui/navbar/Header';
import { column } from '@/ui/screen/screenSize';

const { sort, title } = strings.mealPlannerStrings.groceryList.filters;
const grocerySortFilters = [
  { value: GrocerySort.name, label: sort.byName },
  { value: GrocerySort.category, label: sort.byCategory },
];

/** The sort order of the grocery list. A selection is applied immediately. */
export const GroceryFilters = () => {
  const dispatch = useDispatch();
  const current = useAppSelector(getGrocerySortFilter);
  return (
    <View style={styles.screen}>
      <Header {...buildHeaderProps({ headerLeft: <BackButton />, headerTitle: title })} />
      <Card>
        <View style={styles.list}>
          <View style={styles.title}>
            <ListSectionTitle text={sort.title} uppercase />
          </View>
          <ListDivider />
          {grocerySortFilters.map(({ value, label }) => (
            <Fragment key={value}>
              <SelectableItem
                onPress={() => dispatch(setGrocerySortFilter(value))}
                selected={value === current}
                testID={getTestID(TEST_ID.GROCERY_LIST.FILTER_OPTION, label)}
                text={label}
              />
              <ListDivider offset={16} />
            </Fragment>
          ))}
        </View>
      </Card>
    </View>
  );
};

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: colorTable.colors.white },
  list: column,
  title: { paddingTop: 20, paddingBottom: 8 },
});
