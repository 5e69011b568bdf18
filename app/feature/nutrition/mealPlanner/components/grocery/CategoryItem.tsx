import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import * as User from '@/common/user/selectors';
import { useAppSelector } from '@/core/store/select';
import { GroceryLine } from '@/feature/nutrition/mealPlanner/components/grocery/GroceryRow';
import { foodCategoryOptions } from '@/feature/nutrition/mealPlanner/foodCategories';
import { getGroceryListFoodsByCategory, isCategoryChecked } from '@/feature/nutrition/mealPlanner/selectors/grocery';
import { getTestID, TEST_ID } from '@/ui/kit/testID/testID';
import { ListDivider } from '@/ui/list/ListDivider';
import { ListItem } from '@/ui/list/ListItem';
import { ListTouchable } from '@/ui/list/ListTouchable';
import { Arrow } from '@/ui/list/reimagine/Arrow';

type Props = { id: number; isOpen: boolean; onPress: (id: number) => void };

/** The title of a category. A press opens or closes it. The title is struck through when all foods in it are checked. */
export const CategoryItem = memo(({ id, isOpen, onPress }: Props) => {
  const isChecked = useAppSelector((state) => {
    const userID = User.id(state);
    return isCategoryChecked(userID, getGroceryListFoodsByCategory(userID, id)(state))(state);
  });
  const label = foodCategoryOptions[id]?.label;
  return (
    <View>
      <ListTouchable
        accessibilityState={{ expanded: isOpen }}
        onPress={() => onPress(id)}
        testID={getTestID(TEST_ID.GROCERY_LIST.CATEGORY_COLLAPSABLE, label)}
      >
        <ListItem size={ListItem.Size.Medium}>
          <View style={styles.row}>
            <GroceryLine isChecked={isChecked} style={styles.label}>
              {label}
            </GroceryLine>
            <Arrow collapse={!isOpen} />
          </View>
        </ListItem>
      </ListTouchable>
      <ListDivider offset={16} />
    </View>
  );
});

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  label: { flexShrink: 1, fontWeight: '500' },
});
